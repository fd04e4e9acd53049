#pragma once

#include "engine/streams/Subject.h"
#include "standins/host/Session.h"
#include "standins/host/screens/Curtain.h"

namespace engine {
class Button;
class Image;
class Text;
}  // namespace engine

namespace standins::host {

// One of those who can sign in.
class PlayerCard final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Image> Face;
  Ref<Text> Name, Level;
  Ref<engine::Button> Button;
};

// Asks who plays next.
class SignedOutScreen final : public Curtain {
 public:
  void Fields(engine::Fields& f) override;

  void Offer(const std::vector<PlayerInfo>& players);
  // Tells the player's id.
  Observable<std::string> Chosen() const { return _chosen; }

  // For a game that can be looked at without a player.
  void LetClose();
  Observable<> Closed() const;

 private:
  Ref<PlayerCard> _card;
  Ref<RectTransform> _list;
  Ref<Button> _close;
  Subject<std::string> _chosen{this};
};

}  // namespace standins::host
