/*
 * Fills the dialogue of a promo code and passes its two buttons on to actions given from outside.
 * SetLook turns the service into a kind of reward, whose capsule look lends the icon and the
 * header, and localizes the texts it is given. The button handlers read the actions at the moment
 * of a click, so these may be set before or after the screen is enabled.
 */
#include "game/legacy/rewards/hints/RewardPromoCodeHintUiView.h"

#include "engine/canvas/Image.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/rewards/capsules/RewardBuilder.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(RewardPromoCodeHintUiView)

namespace {

using enum RewardType;

// Order counts: the first entry also stands in for a service that isn't listed, so the table must
// not be empty.
constexpr std::pair<api::PromoCodeService, RewardType> Kinds[] = {
    {api::PromoCodeService::TRADORY, Promo_Code_Tradory},
    {api::PromoCodeService::PANTRIX, Promo_Code_Pantrix},
    {api::PromoCodeService::CHOMVEL, Promo_Code_Chomvel},
};

}  // namespace

void RewardPromoCodeHintUiView::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Icon", _icon);
  f("Header", _header);
  f("Description", _description);
  f("LinkText", _linkText);
  f("LinkButton", _linkButton);
  f("CloseButton", _closeButton);
}

void RewardPromoCodeHintUiView::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_linkButton->Clicked().Subscribe([this] { TryInvoke(_linkButtonAction); }));
  AddUntilDisabled(_closeButton->Clicked().Subscribe([this] { TryInvoke(_closeAction); }));
}

void RewardPromoCodeHintUiView::SetLook(api::PromoCodeService service, const std::string& mainText,
                                        const std::string& buttonText, Callback buttonAction) {
  auto kind = std::ranges::find(Kinds, service, [](auto& entry) { return entry.first; });
  // Undefined, for one, ends up here: it is logged and gets the first entry's look, with its own
  // texts.
  if (kind == std::end(Kinds)) {
    Log::Error("can't find service promo code look by name {}", NameOf(service));
    kind = Kinds;
  }
  auto& look = *RewardBuilder::GetLook(kind->second);
  _icon->SetSprite(look.RewardSprite);
  _header->SetText(Localize(look.HeaderKey()).ToString());
  _description->SetText(Localize(mainText).ToString());
  _linkText->SetText(Localize(buttonText).ToString());
  // A button that says nothing would lead nowhere.
  _linkButton->Owner().SetActive(!buttonText.empty());
  _linkButtonAction = std::move(buttonAction);
}

}  // namespace legacy
