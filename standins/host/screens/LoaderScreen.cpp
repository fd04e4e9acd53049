/*
 * Shows the wait for the game either from the start, with a bar that follows SetProgress(), or
 * without a bar between scenes. Each frame OnUpdate() moves the shown progress towards the told
 * one, poses the town, the bar and the houses, and leaves the fade to Curtain.
 */
#include "standins/host/screens/LoaderScreen.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/frame/Clock.h"
#include "engine/math/Easing.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "standins/host/screens/Caption.h"

namespace standins::host {

COMPONENT(LoaderScreen)

namespace {

constexpr float SecondsOfABlink = 0.065f, SecondsOfSkyAlone = 0.3f;
// In whole bars: a jump from 0 to 100 percent takes a third of a second to be shown.
constexpr float ProgressPerSecond = 3;
constexpr float SecondsToSpringUp = 0.4f;
constexpr double SecondsToAndFro = 2.4;
// A wave of hops runs through the town so often, and is so much later at each next house.
constexpr double SecondsBetweenHops = 1.8, HopLag = 0.12, HopSeconds = 0.4;
constexpr float HopStretch = 0.1f;

}  // namespace

void LoaderScreen::House::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("From", From);
}

void LoaderScreen::Fields(engine::Fields& f) {
  Curtain::Fields(f);
  f("Town", _town);
  f("Houses", _houses);
  f("Bar", _bar);
  f("Fill", _fill);
  f("Percent", _percent);
  f("Caption", _caption);
}

void LoaderScreen::ShowFromTheStart() {
  _hasProgress = true;
  _isProgressTold = false;
  _progress = _shownProgress = 0;
  for (auto& house : _houses) house.Growth = 0;
  _town->Alpha = 1;
  ShowAtOnce();
  // Posed at once, so that the first picture does not show the bar and houses of the last time.
  PoseBar(0);
  PoseHouses(0);
}

// Does nothing while the screen is shown, so a load that has a bar keeps it.
void LoaderScreen::ShowWithoutProgress() {
  if (IsShown()) return;
  _hasProgress = false;
  for (auto& house : _houses) house.Growth = 1;
  // One that is still on its way out turns round as it is.
  if (!Owner().IsActive()) _town->Alpha = _secondsShown = 0;
  Show();
  PoseBar(0);
}

void LoaderScreen::SetProgress(int percent) {
  _isProgressTold = true;
  _progress = float(std::clamp(percent, 0, 100)) / 100;
}

// As long as the town has not come up there is only sky, which fades in 0.065 s. A wait of 0.2 s
// thus stays a blink.
float LoaderScreen::Duration() const { return _town->Alpha > 0 ? Curtain::Duration() : SecondsOfABlink; }

void LoaderScreen::OnUpdate() {
  float seconds = The<Clock>().RealDeltaTime();
  // It never runs backwards, also when the game begins again after an error.
  _shownProgress = std::max(_shownProgress, std::min(_progress, _shownProgress + ProgressPerSecond * seconds));
  PoseTown(seconds);
  PoseBar(seconds);
  PoseHouses(seconds);
  // Comes last, as its step depends on Duration(), which reads the alpha that PoseTown() has just
  // set.
  Curtain::OnUpdate();
}

void LoaderScreen::PoseTown(float seconds) {
  // Names Curtain's duration, as this class's own would be that of a blink while the alpha is
  // still 0.
  if (IsShown() && (_secondsShown += seconds) > SecondsOfSkyAlone)
    _town->Alpha = std::min(1.0f, _town->Alpha + seconds / Curtain::Duration());
}

void LoaderScreen::PoseBar(float seconds) {
  _caption->SetText(HostText(_hasProgress && _isProgressTold ? "loader_building" : "loader_moment"));
  _bar->Owner().SetActive(_hasProgress);
  double phase = The<Clock>().RealTime() / SecondsToAndFro * 2 * std::numbers::pi;
  // Until progress is told, this goes from 0 to 1 and back in 2.4 s. Then it runs down to 0 from
  // wherever it is.
  _drop = _isProgressTold ? std::max(0.0f, _drop - seconds / SecondsToSpringUp) : float(0.5 - 0.5 * std::cos(phase));
  Vec2 room = _bar->Size();
  // The drop is as wide as the bar is high. In a bar of 200 by 20 it has 180 to travel; at half
  // progress the fill is 110 wide and 90 are left, so it never sticks out.
  _fill->SetAnchoredPosition(AxisX, _drop * (room.x - room.y) * (1 - _shownProgress));
  _fill->SetSize(AxisX, std::lerp(room.y, room.x, _shownProgress));
  _percent->SetText(_isProgressTold ? fmt::format("{}%", std::lround(_shownProgress * 100)) : "");
}

void LoaderScreen::PoseHouses(float seconds) {
  // Begins a whole round ahead, as fmod() of a negative time would be negative. At 0.12 s for each
  // house, that is enough for 15 of them even at time 0.
  double time = The<Clock>().RealTime() + SecondsBetweenHops;
  for (auto& house : _houses) {
    if (_shownProgress >= house.From) house.Growth = std::min(1.0f, house.Growth + seconds / SecondsToSpringUp);
    // Stays at 1 after the hop's 0.4 s, where the sine is 0 and the house rests. Halfway, at 0.2
    // s, the house is 10 percent taller and 5 percent narrower.
    double hop = std::min(1.0, std::fmod(time -= HopLag, SecondsBetweenHops) / HopSeconds);
    float stretch = HopStretch * float(std::sin(hop * std::numbers::pi));
    house.Picture->SetLocalScale(Easing(Ease::OutBack).At(house.Growth) * Vec3(1 - stretch / 2, 1 + stretch, 1));
  }
}

}  // namespace standins::host
