/*
 * Keeps a list of customers, each tied to a card, and moves them every frame towards the spot
 * beneath it, turning screen pixels into places along the path through the camera. Add puts a
 * customer on the list at once, while the figure loads in a task of its own; until then only the
 * numbers move. Cheer and Thank just leave marks on the customer, which the next Move reads to
 * choose pose, target and removal.
 */
#include "game/minigames/merge/orders/customers/CustomersLogic.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Instantiate.h"
#include "engine/streams/Timers.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/content/KeyedAssetLoader.h"

namespace minigames::merge {

COMPONENT(CustomersView)

void CustomersView::Fields(engine::Fields& f) {
  f("Controller", Controller);
  f("Size", Size);
  f("Speed", Speed);
  f("CheerDuration", CheerDuration);
  f("HopHeight", HopHeight);
  f("HopSpeed", HopSpeed);
}

CustomersLogic::CustomersLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _figures(AddTo(this, New<content::KeyedAssetLoader>())) {
  AddTo(this, EveryFrame().Subscribe([this] { Move(); }));
}

void CustomersLogic::OnDispose() {
  for (auto& customer : _customers) {
    if (customer->Figure) customer->Figure->Owner().Destroy();
  }
}

void CustomersLogic::Add(const std::string& name, const Ref<RectTransform>& card, bool isThere) {
  auto customer = std::make_shared<Customer>(Customer{.Card = card});
  // They come from the right, and leave to the left.
  customer->Place = isThere ? PlaceBelow(*card) : -PlaceBeyondPicture();
  _customers.push_back(customer);
  if (!name.empty()) LoadFigure(name, customer);
}

// Both parameters are taken by value, since the task goes on after Add has returned. The shared
// pointer keeps the customer valid even if Move erases it from the list meanwhile.
Task<> CustomersLogic::LoadFigure(std::string name, std::shared_ptr<Customer> customer) {
  auto load = [&] { return content::LoadOrForget<SceneObject>(_figures, "characters/" + name); };
  auto figure = co_await UntilAnswered(*this, load);
  // Nobody would take away the figure of one who has left meanwhile.
  if (IsDisposed() || customer->IsLeaving) co_return;
  customer->Figure = &Instantiate(figure, &_ctx.View->GetTransform())->GetTransform();
  customer->Figure->SetLocalScale(Vec3(_ctx.View->Size));
  customer->Animator = customer->Figure->Owner().GetOrAddComponent<engine::Animator>();
  customer->Animator->SetController(_ctx.View->Controller);
  // Zero seconds make no step, but put the new figure at its place and set its first pose. The
  // answer can be ignored, as the next frame asks again.
  Move(*customer, 0);
}

std::shared_ptr<CustomersLogic::Customer> CustomersLogic::Find(const Ref<RectTransform>& card) const {
  auto found = std::ranges::find_if(_customers, [&](auto& customer) { return customer->Card == card; });
  return found == _customers.end() ? nullptr : *found;
}

void CustomersLogic::Cheer(const Ref<RectTransform>& card) {
  auto customer = Find(card);
  if (!customer) return;
  customer->CheersUntil = The<Clock>().Time() + _ctx.View->CheerDuration;
}

// The mark doesn't send anyone off at once: Move holds a customer who has a figure in place until
// the cheer has run out.
void CustomersLogic::Thank(const Ref<RectTransform>& card) {
  Cheer(card);
  if (auto customer = Find(card)) customer->IsLeaving = true;
}

Vec3 CustomersLogic::PlaceBehind(Vec2 screenPos) const {
  return _ctx.Camera->ScreenToWorld(Vec3(screenPos, _ctx.Camera->DepthOf(_ctx.View->GetTransform().Position())));
}

// All of the path is equally far away, so it is a matter of proportion.
float CustomersLogic::PlaceAt(float screenX) const {
  auto& path = _ctx.View->GetTransform();
  float middle = _ctx.Camera->WorldToScreen(path.Position()).x;
  // Pixels for one unit of the path, negative where the path's x runs to the left on screen. With
  // middle 500 and unit -100, pixel 300 is place 2.
  float unit = _ctx.Camera->WorldToScreen(path.ToWorld(Vec3(1, 0, 0))).x - middle;
  return (screenX - middle) / unit;
}

float CustomersLogic::PlaceBelow(const RectTransform& card) const {
  return PlaceAt(card.ToWorld(Vec3(card.GetRect().Center(), 0)).x);
}

// The left edge's distance from the middle, plus one Size so that the whole figure is outside.
// With the left edge at place 5 and Size 2.2 this is 7.2: newcomers start at -7.2 and leavers head
// for 7.2.
float CustomersLogic::PlaceBeyondPicture() const { return std::abs(PlaceAt(0)) + _ctx.View->Size; }

void CustomersLogic::Move() {
  float seconds = The<Clock>().DeltaTime();
  std::erase_if(_customers, [&](auto& customer) {
    if (Move(*customer, seconds)) return false;
    if (customer->Figure) customer->Figure->Owner().Destroy();
    return true;
  });
}

bool CustomersLogic::Move(Customer& customer, float seconds) const {
  constexpr float Near = 0.03f, Haste = 5, SlowestStep = 0.8f, TurnsPerSecond = 10, Sideways = 75;
  // Who walks past others to the left does so behind them.
  constexpr float Passing = 1, Detour = 1.2f, StepsAsidePerSecond = 8;
  auto& view = *_ctx.View;
  // Without a card there is nothing to follow. Marking the customer here also keeps PlaceBelow
  // from being called with an empty reference.
  if (!customer.Card) customer.IsLeaving = true;
  bool isCheering = The<Clock>().Time() < customer.CheersUntil;
  float target = customer.IsLeaving ? PlaceBeyondPicture() : PlaceBelow(*customer.Card);
  float way = target - customer.Place;
  if (isCheering) way = 0;

  // Slows down on arrival: at Speed 6, a way of 3 gives 15, cut to 6; 0.5 gives 2.5; 0.1 gives
  // 0.5, raised to 0.8. Speed must not be below SlowestStep, as std::clamp needs ordered bounds.
  float speed = std::abs(way) < Near ? 0 : std::clamp(std::abs(way) * Haste, SlowestStep, view.Speed);
  // No step is longer than the way left, so a long frame can't overshoot the target.
  float step = std::min(speed * seconds, std::abs(way));
  customer.Place += std::copysign(step, way);
  bool isWalking = speed > 0;
  float angle = isWalking ? std::copysign(Sideways, way) : 0;
  // Closes a share of the gap each frame, a fifth at 0.02 seconds. The cap of 1 keeps long frames
  // from turning too far.
  customer.Angle += (angle - customer.Angle) * std::min(1.0f, seconds * TurnsPerSecond);
  customer.Behind += ((way > Passing ? Detour : 0) - customer.Behind) * std::min(1.0f, seconds * StepsAsidePerSecond);
  // With no figure there is no walk to show, so a leaver is dropped right away, and LoadFigure
  // then creates none.
  if (!customer.Figure) return !customer.IsLeaving;

  auto* deed = isCheering ? "Cheer" : isWalking ? "Walk" : "Wait";
  // Triggers only when the deed changes, not on every frame.
  if (std::exchange(customer.Deed, deed) != deed) customer.Animator->SetTrigger(deed);
  if (isWalking) customer.Animator->SetFloat("WalkSpeed", speed / view.Size);
  float hop = isCheering ? view.HopHeight * std::abs(std::sin(float(The<Clock>().Time()) * view.HopSpeed)) : 0;
  customer.Figure->SetLocalPosition({customer.Place, hop, -customer.Behind});
  customer.Figure->SetLocalAngles({0, customer.Angle, 0});
  // Cheering has to be asked for separately: it sets the way to 0, which would otherwise look like
  // having arrived.
  return !customer.IsLeaving || isCheering || std::abs(way) > Near;
}

}  // namespace minigames::merge
