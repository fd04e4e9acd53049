/*
 * Switches the parts of the item's sheet on and off and sets their words and pictures. Fields ties
 * the parts to their names, the clicks of three buttons go out as streams, and the setters are
 * called by the sheet's entity. Nothing is remembered here besides what the parts themselves show,
 * so each setter has to cover both of its cases.
 */
#include "game/town/map/selling/MapItemUiView.h"

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/town/shop/cards/CardDetailUIView.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::map {

COMPONENT(MapItemUiView)

void MapItemUiView::Fields(engine::Fields& f) {
  // The strings are the names by which the parts are bound. They are separate from the members'
  // names, as "SellButton" and _sellButton show, so renaming a member needs no change of its
  // string.
  f("Card", Card);
  f("CardAnimation", CardAnimation);
  f("SellButtonAnimation", SellButtonAnimation);
  f("SellDialogue", SellDialogue);
  f("SellButton", _sellButton);
  f("MoveButton", _moveButton);
  f("GarbageButton", _garbageButton);
  f("CardPlaceholder", _cardPlaceholder);
  f("Waiting", _waiting);
  f("BinParts", _binParts);
  f("Wave", _wave);
  f("QuestionText", _questionText);
  f("ConsequenceText", _consequenceText);
  f("SellText", _sellText);
  f("RefundText", _refundText);
  f("RefundImage", _refundImage);
}

Observable<> MapItemUiView::GarbageClicked() const { return _garbageButton->Clicked(); }

Observable<> MapItemUiView::SellClicked() const { return _sellButton->Clicked(); }

Observable<> MapItemUiView::MoveClicked() const { return _moveButton->Clicked(); }

void MapItemUiView::AskWhetherToSell(bool isSomebody) {
  // Takes the words for things first and those for somebody second. They are localized at the time
  // of the call, so a later change of language shows only after another call.
  auto say = [&](const Ref<Text>& text, const char* ofThings, const char* ofSomebody) {
    text->SetText(Localize(isSomebody ? ofSomebody : ofThings).ToString());
  };
  say(_questionText, "{@ui_map_item_sell_header}", "{@ui_map_item_farewell_header}");
  say(_consequenceText, "{@ui_map_item_sell_description}", "{@ui_map_item_farewell_description}");
  say(_sellText, "{@ui_map_item_sell}", "{@ui_map_item_farewell}");
  // The button that asks shows either the parts of the bin or the wave, so both are set on each
  // call.
  for (auto& part : _binParts) part->SetActive(!isSomebody);
  _wave->SetActive(isSomebody);
}

// The whole object is switched off, so the button disappears instead of staying there without
// effect.
void MapItemUiView::SetSellEnabled(bool enabled) { _garbageButton->Owner().SetActive(enabled); }

void MapItemUiView::SetMoveEnabled(bool enabled) { _moveButton->Owner().SetActive(enabled); }

// Card and placeholder change places together, so that one of them is there and not both.
void MapItemUiView::SetCardEnabled(bool enabled) {
  Card->Owner().SetActive(enabled);
  _cardPlaceholder->SetActive(!enabled);
}

void MapItemUiView::SetWaiting(bool isWaiting) { _waiting->SetActive(isWaiting); }

// An amount of 30 reads "+30". With 0 the sprite may be null, as both the text and the image are
// hidden then and no "+0" is seen.
void MapItemUiView::SetRefund(int amount, Ref<Sprite> currency) {
  _refundText->SetText(fmt::format("+{}", amount));
  _refundImage->SetSprite(std::move(currency));
  _refundText->Owner().SetActive(amount > 0);
  _refundImage->Owner().SetActive(amount > 0);
}

}  // namespace town::map
