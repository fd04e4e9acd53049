/*
 * Gives a level its cameras, sounds, confetti and faces by listening to it. Follow resets what the
 * last level left and subscribes to the tape, the van, the load and the outcome; the handlers play
 * sounds, switch shots and set moods. They share _moodLeft, which OnUpdate counts down, calming
 * the load when it runs out. ChooseSky works apart from this, on the main camera.
 */
#include "game/minigames/strap/looks/Stage.h"

#include "engine/frame/Clock.h"
#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/load/BoxesContainer.h"
#include "game/minigames/strap/rope/Builder.h"
#include "game/minigames/strap/van/Borders.h"
#include "game/minigames/strap/van/Car.h"

namespace minigames::strap {

COMPONENT(Stage)

namespace {

// Infinity less a frame's time is still infinity, so such a mood lasts until another one is set or
// Follow begins anew.
constexpr float ForEver = std::numeric_limits<float>::infinity();

void Play(const char* sound) { The<Sounds>().Play(fmt::format("event:/MiniGames/Strap/{}", sound)); }

}  // namespace

void Stage::Fields(engine::Fields& f) {
  f("Operator", Operator);
  f("Packing", Packing);
  f("Driving", Driving);
  f("Loss", Loss);
  f("Theme", Theme);
  f("Motor", Motor);
  f("Exhaust", Exhaust);
  f("Confetti", Confetti);
  f("Skies", Skies);
}

void Stage::ChooseSky(int level) {
  constexpr size_t LevelsOfASky = 10;
  // Levels 1 to 10 get the first sky and 11 to 20 the second; with three skies, level 31 comes to
  // 3 % 3 = 0, the first again. Skies must not be empty.
  auto& sky = Skies[size_t(level - 1) / LevelsOfASky % Skies.size()];
  auto& haze = Camera::Main()->Haze;
  haze.Low = sky.Low;
  haze.High = sky.High;
}

void Stage::Follow(const Ref<Delivery>& level) {
  _level = level;
  _hasArrived = false;
  _moodLeft = 0;
  for (auto& shot : {Packing, Driving, Loss}) {
    shot->Follow = &level->Car->GetTransform();
    shot->Owner().SetActive(shot == Packing);
  }
  Operator->Cut();
  // The old level's subscriptions may have ended before its van stopped, and then no Stopped would
  // silence the motor.
  Motor->Stop();
  if (!Theme->IsPlaying()) Theme->Play();
  FollowTape();
  FollowDrive();
}

// Subscriptions end with the level that tells of these.
void Stage::FollowTape() {
  auto& builder = *_level->Builder;
  AddTo(this, builder.LengthChanged().Subscribe([this] { ListenToTape(); }));
  AddTo(this, builder.Placed().Subscribe([this] {
    Play("Stick");
    CheerHeld();
  }));
  AddTo(this, builder.Torn().Subscribe([] { Play("Tear"); }));
}

void Stage::FollowDrive() {
  constexpr float Fright = 1.4f;
  auto& car = *_level->Car;
  AddTo(this, car.Launched().Subscribe([this] {
    Motor->Play();
    Exhaust->Play();
    Driving->Owner().SetActive(true);
    Feel(Mood::Fear, Fright);
  }));
  AddTo(this, car.Stopped().Subscribe([this] { Motor->Stop(); }));
  AddTo(this,
        car.Owner().GetComponent<Contacts>()->Begun().Subscribe([this](const Contact& contact) { FeelTape(contact); }));
  AddTo(this, _level->Boxes->Lost().Subscribe([this](const Ref<Box>& box) {
    Play("Lose");
    // The van stops so hard that something may fly out even of one that has arrived.
    if (_hasArrived) return;
    Feel(Mood::Fear, ForEver);
    // The container has already taken this box out, so the call above doesn't reach it.
    box->Feel(Mood::Fear);
    // The camera stays with the first thing that was lost.
    if (Loss->Owner().IsActive()) return;
    Loss->LookAt = &box->GetTransform();
    Loss->Owner().SetActive(true);
  }));
  AddTo(this, _level->Finished().Subscribe([this](bool isWon) {
    // A defeat is shown by the listener for lost things above.
    if (!isWon) return;
    _hasArrived = true;
    Play("Win");
    Confetti->GetTransform().SetPosition(_level->Car->GetTransform().ToWorld({0, 4, -1}));
    Confetti->Play();
    Feel(Mood::Joy, ForEver);
  }));
}

// What the load runs into: a strip, which swings, or the van itself.
void Stage::FeelTape(const Contact& contact) {
  constexpr float Soft = 0.5f, Hard = 1.6f, AtTheBack = 0.06f, Near = 0.3f;
  if (contact.Speed < Soft) return;
  auto& borders = *_level->Builder->Borders;
  Vec3 place = borders.GetTransform().ToLocal(contact.Point);
  // So far behind the frame it is the van that was hit and not a strip, and only a hard knock is
  // heard.
  if (place.z > borders.Depth + AtTheBack) {
    if (contact.Speed > Hard) Play("Bump");
    return;
  }
  bool isTape = false;
  for (auto& rope : _level->Builder->Ropes()) {
    auto [from, to] = rope->Peaks();
    Vec2 way = to - from, point(place);
    // The nearest point of the strip, clamped to its ends: from (-1, 1) to (1, 1), a knock at
    // (0.5, 1.2) has the share 0.75 and so the point (0.5, 1), which is 0.2 away and near enough.
    float share = std::clamp(glm::dot(point - from, way) / glm::dot(way, way), 0.0f, 1.0f);
    if (glm::distance(from + way * share, point) >= Near) continue;
    rope->Strain(point, contact.Speed);
    isTape = true;
  }
  // One knock may strain several strips but is heard once.
  if (isTape) Play("Strain");
}

// Each bit of tape that comes off the roll is heard.
void Stage::ListenToTape() {
  constexpr float Bit = 0.14f;
  float length = _level->Builder->CalculateLength();
  // Counts from the last length kept: after 0, a length of 0.1 is silent and 0.15 is heard, and
  // the next sound is due at about 0.29.
  if (std::abs(length - _drawn) < Bit) return;
  // Kept also with nothing in hand, so that tape which goes away is silent and the next stroke
  // counts from what is left.
  _drawn = length;
  if (_level->Builder->InHand()) Play("Draw");
}

void Stage::CheerHeld() {
  constexpr float Joy = 1.2f;
  // Set here and not through Feel, as the things may differ: those that a strip holds show joy,
  // the others calm.
  _moodLeft = Joy;
  Mat4 toVan = *InverseOf(_level->Car->GetTransform().LocalToWorld());
  for (auto& box : _level->Boxes->Boxes()) {
    Bounds place = box->WorldBounds().Transformed(toVan);
    bool isHeld = std::ranges::any_of(_level->Builder->Ropes(), [&place](auto& rope) {
      auto [from, to] = rope->Peaks();
      return Strip{from, to}.Holds(place);
    });
    box->Feel(isHeld ? Mood::Joy : Mood::Calm);
  }
}

void Stage::Feel(Mood mood, float seconds) {
  _moodLeft = seconds;
  for (auto& box : _level->Boxes->Boxes()) box->Feel(mood);
}

void Stage::OnUpdate() {
  if (!_level) return;
  Motor->SetParameter("Speed", _level->Car->ForwardSpeed());
  if (_moodLeft <= 0) return;
  _moodLeft -= The<Clock>().DeltaTime();
  // The 0 makes later updates return early, so calm is set once and not in every frame.
  if (_moodLeft <= 0) Feel(Mood::Calm, 0);
}

void Stage::OnLateUpdate() {
  if (_level) Exhaust->GetTransform().SetPosition(_level->Car->GetTransform().ToWorld({0.75f, 0.1f, -1.3f}));
}

}  // namespace minigames::strap
