/*
 * Makes a button from the template for each campaign that the feature toggles allow. A button gets
 * its colour and link at once, its icon when a coroutine has loaded it, and a countdown if its
 * timer text can be parsed. The countdown is renewed at intervals and switches the button off at
 * the end. Views, loaders and subscriptions are tied to the entity's lifetime.
 */
#include "game/town/hud/buttons/HudUniversalUiEntity.h"

#include "engine/frame/Calendar.h"
#include "engine/streams/Timers.h"
#include "game/config/features/IFeatures.h"
#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/town/ui/images/RemoteImageApplyLogic.h"
#include "game/town/ui/images/RemoteImageLoadLogic.h"
#include "game/ui/quor/common/UiButton.h"

namespace town {

namespace {

// "31.12.2025 23:59:59", in UTC. The seconds or the whole time of day may be left out.
std::optional<DateTime> ParseEndOfCampaign(const std::string& text) {
  // Parts that aren't read stay 0, so "31.12.2025" means midnight at the start of that day.
  int day = 0, month = 0, year = 0, hour = 0, minute = 0, second = 0;
  int read = std::sscanf(text.c_str(), "%2d.%2d.%4d %2d:%2d:%2d", &day, &month, &year, &hour, &minute, &second);
  // Less than a full date is no date. Empty text ends here too, as sscanf then returns a negative
  // number.
  if (read < 3) return std::nullopt;
  // Padding gives the parser fixed widths: "1.2.2026 9:05" becomes "2026-02-01T09:05:00". Whether
  // such a day exists is left to ParseDateTime.
  return ParseDateTime(fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}", year, month, day, hour, minute, second));
}

}  // namespace

HudUniversalUiEntity::HudUniversalUiEntity(Ctx ctx) : SlidingWidget(ctx.View), _ctx(std::move(ctx)) {
  for (auto& button : _ctx.Buttons) {
    if (_ctx.Features->AllowsAny(button.FeatureToggles)) CreateButton(button);
  }
}

std::string HudUniversalUiEntity::TimeLeftText(TimeSpan left) {
  using namespace std::chrono;
  // Whole days are rounded down: 47 hours count as 1 day, and below 24 hours the text changes to
  // hours and minutes.
  if (int dayCount = int(floor<days>(left).count()); dayCount > 0) {
    return Localize("{@ui_days}").With(dayCount);
  }
  // For 4 h 7 min 30 s the total is 247 minutes, and 247 % 60 leaves 7.
  return fmt::format("{}{} {}{}", floor<hours>(left).count(), Localize("{@ui_hours_short}").ToString(),
                     floor<minutes>(left).count() % 60, Localize("{@ui_minutes_short}").ToString());
}

void HudUniversalUiEntity::CreateButton(const network::UniversalButton& button) {
  auto view = AddTo(this, content::AsTemplateContent(_ctx.View->ButtonTemplate, _ctx.View->Layout.Get()))->Get();
  view->SetColor(button.ShadowColor);
  // The timer stays hidden unless a countdown fills it in below.
  view->SetTimer(std::nullopt);
  LoadIcon(view, button.Icon);
  AddTo(this, view->Button->Clicked().Subscribe([this, link = button.Link] { TryInvoke(_ctx.OpenWebView, link); }));
  // A missing timer turns into empty text, which doesn't parse, so the button stays without a
  // countdown.
  if (auto end = ParseEndOfCampaign(button.Timer.value_or(""))) CountDown(view, *end);
}

// The view and the address are taken by value because the coroutine outlives the call that started
// it.
Task<> HudUniversalUiEntity::LoadIcon(Ref<HudUniversalButtonUiView> view, std::string url) {
  view->SetHasIcon(false);
  auto icon = AddTo(this, New<RemoteImageLoadLogic>(std::move(url)));
  auto loading = RemoteImageApplyLogic([icon] { return icon->GetTextureAsync(); }).LoadTextureAsync(view->Icon);
  bool hasIcon = co_await loading;
  // The entity may have been disposed during the load, and its views with it.
  if (!IsDisposed()) view->SetHasIcon(hasIcon);
}

void HudUniversalUiEntity::CountDown(const Ref<HudUniversalButtonUiView>& view, DateTime end) {
  auto update = [view, end] {
    TimeSpan left = end - The<Calendar>().UtcNow();
    // Later ticks come here again and change nothing more.
    if (left <= TimeSpan()) return view->Owner().SetActive(false);
    view->SetTimer(TimeLeftText(left));
  };
  // Run once directly, so that the text doesn't wait for the first tick and a campaign already
  // over never shows.
  update();
  AddTo(this, Interval(60, TimeKind::Real).Subscribe(update));
}

}  // namespace town
