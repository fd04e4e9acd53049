/*
 * Lists the players on a curtain, a card for each, and passes on the id of the one whose card is
 * clicked. Offer() may be called again to renew the cards; it adds new ones and takes none away.
 * Neither a choice nor Close hides the screen here, which is left to whoever subscribes.
 */
#include "standins/host/screens/SignedOutScreen.h"

#include <boost/algorithm/string/replace.hpp>

#include "engine/assets/Assets.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "standins/host/screens/Caption.h"

namespace standins::host {

COMPONENT(PlayerCard)
COMPONENT(SignedOutScreen)

void PlayerCard::Fields(engine::Fields& f) {
  f("Face", Face);
  f("Name", Name);
  f("Level", Level);
  f("Button", Button);
}

void SignedOutScreen::Fields(engine::Fields& f) {
  Curtain::Fields(f);
  f("Card", _card);
  f("List", _list);
  f("Close", _close);
}

void SignedOutScreen::LetClose() { _close->Owner().SetActive(true); }

Observable<> SignedOutScreen::Closed() const { return _close->Clicked(); }

void SignedOutScreen::Offer(const std::vector<PlayerInfo>& players) {
  for (auto& player : players) {
    // Those of last time stay, as a finger may be on one.
    auto* known = _list->Find(player.Id);
    auto card = known ? known->Owner().GetComponent<PlayerCard>() : Instantiate(_card, _list.Get());
    // The name is what Find() goes by at the next offer.
    card->Owner().SetName(player.Id);
    card->Face->SetSprite(The<Assets>().Find<Sprite>(player.Face));
    card->Name->SetText(player.Name);
    card->Level->SetText(boost::replace_all_copy(HostText("level"), "{0}", std::to_string(player.Level)));
    // Only for a new card, as a second subscription would tell one click twice. The id is copied,
    // since the list may be gone by the time of the click.
    if (!known) AddTo(this, card->Button->Clicked().Subscribe([this, id = player.Id] { _chosen.OnNext(id); }));
  }
}

}  // namespace standins::host
