#pragma once

#include "engine/draw/Sprite.h"
#include "engine/tasks/Task.h"

namespace minigames::merge {

// What an item looks like beside the board. It may still lie on the content server: then it is loaded when it is first
// to be seen, or when there is nothing more urgent.
class ItemPicture final : public Object {
 public:
  using Loading = std::function<Task<Ref<Sprite>>()>;

  explicit ItemPicture(Ref<Sprite> sprite) : _sprite(std::move(sprite)) {}
  explicit ItemPicture(Loading loading) : _loading(std::move(loading)) {}

  // Nothing before it is there.
  const Ref<Sprite>& GetSprite() const { return _sprite; }

  // Ends when it is there or can't be had. All who ask share one load.
  Task<> Load();

 private:
  Task<> LoadWith(Loading loading) { _sprite = co_await loading(); }

  Ref<Sprite> _sprite;
  Loading _loading;
  Task<> _load = Task<>::Done();
};

}  // namespace minigames::merge
