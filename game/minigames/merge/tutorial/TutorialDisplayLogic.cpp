/*
 * Shows a lesson on the scene's shared views: a frame, a hand, cards and a skip button. Places are
 * passed on as TutorialSpot functions, which work out a screen area when they are called, so the
 * views can follow what moves. Item cards go through ShowBeside, which picks one of two bubbles by
 * the row of the item. A message about a chest uses the same two and can push out an explanation,
 * whose handler is kept to be run when the message closes. HideAll clears these views again.
 */
#include "game/minigames/merge/tutorial/TutorialDisplayLogic.h"

#include "engine/canvas/Button.h"
#include "engine/draw/Camera.h"
#include "game/core/ext/ButtonExtensions.h"
#include "game/core/localization/Localize.h"
#include "game/minigames/merge/display/BaseItemTimerView.h"
#include "game/minigames/merge/display/CameraView.h"
#include "game/minigames/merge/display/GridDisplayView.h"
#include "game/minigames/merge/tutorial/TutorialBubbleView.h"
#include "game/minigames/merge/tutorial/TutorialFrameUiView.h"
#include "game/minigames/merge/tutorial/TutorialHandUiView.h"
#include "game/minigames/merge/ui/counters/BoardIsFullUiView.h"

namespace minigames::merge {

namespace {

// Seen through the camera, the corners need not form an upright rectangle, so this takes the
// smallest upright one around them.
std::optional<Rect> AreaAround(const std::array<Vec3, 4>& corners) {
  Vec2 low(corners[0]), high(corners[0]);
  for (Vec3 corner : corners) {
    low = glm::min(low, Vec2(corner));
    high = glm::max(high, Vec2(corner));
  }
  return Rect{low, high - low};
}

// Around two of them, and all between.
std::optional<Rect> AreaOfCells(const SceneConfig& scene, IntVec2 cell, IntVec2 other) {
  // The cells may come in either order. The 1 is added to reach the far edge of the last one: (1,
  // 2) and (3, 2) cover x from 1 to 4 and y from 2 to 3.
  Vec2 low(glm::min(cell, other)), high(glm::max(cell, other) + 1);
  auto seen = [&](float x, float y, float height) {
    Vec3 place = scene.GridDisplayView->PlaceToWorldPos({x, y}) + Vec3(0, height, 0);
    return scene.CameraView->Camera()->WorldToScreen(place);
  };
  // What stands in the far row is seen in front of the next one.
  constexpr float ToyHeight = 0.2f;
  return AreaAround(
      {seen(low.x, low.y, 0), seen(low.x, high.y, ToyHeight), seen(high.x, high.y, ToyHeight), seen(high.x, low.y, 0)});
}

}  // namespace

TutorialDisplayLogic::TutorialDisplayLogic(Ref<SceneConfig> scene, const GameParts& game)
    : _scene(std::move(scene)), _game(game) {
  AddTo(this, _game.Channels->NoMoreChests->Subscribe([this](int itemId) { ShowChestFailedMessage(itemId); }));
  HideAll();
}

TutorialSpot TutorialDisplayLogic::SpotOf(const Ref<ItemEntity>& item) const {
  // Holds references of its own and not this, and looks the cell up on each call. Once the item
  // has left the board there is no area, and a bubble drops its tip.
  return [scene = _scene, board = _game.Board, item]() -> std::optional<Rect> {
    auto cell = board->CoordOf(*item);
    return cell ? AreaOfCells(*scene, *cell, *cell) : std::nullopt;
  };
}

TutorialSpot TutorialDisplayLogic::SpotOf(IntVec2 cell, IntVec2 other) const {
  return [scene = _scene, cell, other] { return AreaOfCells(*scene, cell, other); };
}

TutorialSpot TutorialDisplayLogic::SpotOf(const Ref<RectTransform>& part) {
  return [part]() -> std::optional<Rect> { return part ? AreaAround(part->WorldCorners()) : std::nullopt; };
}

void TutorialDisplayLogic::ShowFrame(TutorialSpot spot, bool showBackground) const {
  _scene->TutorialFrameUiView->Show(std::move(spot), showBackground);
}

void TutorialDisplayLogic::ShowHandSwipe(TutorialSpot from, TutorialSpot to) const {
  _scene->TutorialHandUiView->PlaySwipe(std::move(from), std::move(to));
}

void TutorialDisplayLogic::ShowHandTap(TutorialSpot spot) const {
  _scene->TutorialHandUiView->PlayTap(std::move(spot));
}

void TutorialDisplayLogic::ShowHandDoubleTap(TutorialSpot spot) const {
  _scene->TutorialHandUiView->PlayDoubleTap(std::move(spot));
}

void TutorialDisplayLogic::ShowEnergyDepletedBubble(Handler hide) const {
  auto& bubble = *_scene->TutorialEnergyBubbleView;
  bubble.SetText(core::Localize("{@merge_tutorial_energy_depleted_title}").ToString(),
                 core::Localize("{@merge_tutorial_energy_depleted_descr}").ToString());
  _scene->BoardIsFullUiView->Hide();
  // The timer takes a start and a length, so the start is reckoned back: with the next point due
  // at 12:02 and a wait of two minutes, it began at 12:00, and the timer joins in midway. Without
  // a point to come it is not started.
  TimeSpan wait = _game.Energy->RecoverTime();
  if (auto& next = _game.Energy->NextPointAt()->Value()) {
    bubble.Timer->StartTimer({*next - wait, wait}, _game.GetCurrentUtcTime);
  }
  bubble.Show({}, std::move(hide));
}

void TutorialDisplayLogic::ShowItemBubble(Handler hide, const Ref<ItemEntity>& item, bool showIcon,
                                          const std::string& titleKey, const std::string& descriptionKey) {
  // Kept as well as passed on, so that a chest message in its place can still call it.
  _hideItemBubble = std::move(hide);
  ShowBeside(item, showIcon ? item->Meta()->LargeIconSprite : nullptr, core::Localize(titleKey).ToString(),
             core::Localize(descriptionKey).ToString(), _hideItemBubble);
}

// It may take the place of an explanation, which is then closed together with it.
void TutorialDisplayLogic::ShowChestFailedMessage(int itemId) const {
  auto item = _game.Board->Find(itemId);
  if (!item) return;
  auto description = core::Localize("{@merge_not_allowed_chest_description}").ToString();
  // Hides first: the handler may open the next bubble, which would otherwise vanish at once.
  ShowBeside(item, nullptr, "", description, OnBehalfOf(this, [this] {
               HideItemBubbles();
               TryInvoke(_hideItemBubble);
             }));
}

// In the far half of the board there is more room below, and in the near half above.
void TutorialDisplayLogic::ShowBeside(const Ref<ItemEntity>& item, Ref<ItemPicture> icon, std::string title,
                                      std::string description, Handler hide) const {
  auto cell = _game.Board->CoordOf(*item);
  // Leaves before anything is hidden, so a bubble that is up stays.
  if (!cell) return;
  // On a board of 9 rows, y = 4 is near (8 < 9) and y = 5 is far. The choice is made once, so an
  // item that moves later keeps its card.
  bool isFar = cell->y * 2 >= _game.Board->Grid->Size().y;
  auto& bubble = isFar ? *_scene->TutorialDownBubbleView : *_scene->TutorialUpBubbleView;
  HideItemBubbles();
  _scene->BoardIsFullUiView->Hide();
  bubble.SetText(title, description);
  bubble.SetIcon(icon);
  bubble.Show(SpotOf(item), std::move(hide));
}

void TutorialDisplayLogic::ShowSkipButton(Handler skip) const {
  core::ButtonExtensions::SetHandler(_scene->TutorialSkipButton, std::move(skip));
  _scene->TutorialSkipButton->Owner().SetActive(true);
}

void TutorialDisplayLogic::HideAll() const {
  // The next lesson may follow at once, and the dark would flicker.
  _scene->TutorialFrameUiView->Hide();
  _scene->TutorialHandUiView->HideInstant();
  _scene->TutorialEnergyBubbleView->HideInstant();
  HideItemBubbles();
  // The handler of the last step is replaced too, besides hiding the button.
  core::ButtonExtensions::SetHandler(_scene->TutorialSkipButton, {});
  _scene->TutorialSkipButton->Owner().SetActive(false);
}

void TutorialDisplayLogic::HideItemBubbles() const {
  _scene->TutorialUpBubbleView->HideInstant();
  _scene->TutorialDownBubbleView->HideInstant();
}

}  // namespace minigames::merge
