#pragma once

#include "engine/draw/Sprite.h"
#include "engine/tasks/Task.h"

namespace minigames::merge {

// What an item looks like beside the board. It may still lie on the content server: then it is loaded when it is first
// to be seen, or when there is nothing more urgent.
class ItemPicture final : public Object {
 public:
  // Ends with nothing when it can't be had now.
  using Loading = std::function<Task<Ref<Sprite>>()>;

  explicit ItemPicture(Ref<Sprite> sprite) : _sprite(std::move(sprite)) {}
  ItemPicture(Loading loading, Ref<Sprite> substitute)
      : _loading(std::move(loading)), _substitute(std::move(substitute)) {}

  // Nothing before it is there.
  const Ref<Sprite>& GetSprite() const { return _sprite; }

  // What is to be seen: the picture, or what takes its place until somebody asks again. All who ask meanwhile share one
  // load.
  Task<Ref<Sprite>> Load();

 private:
  Task<Ref<Sprite>> LoadAnew();

  Ref<Sprite> _sprite;
  Loading _loading;
  Ref<Sprite> _substitute;
  Task<Ref<Sprite>> _load = Task<Ref<Sprite>>::Done(nullptr);
};

}  // namespace minigames::merge
