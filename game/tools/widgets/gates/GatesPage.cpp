/*
 * Sets up a small park on the character library. OnStart prepares the ground first, then the
 * characters, then their minds, whose environment asks the ground for points. Spawn gives a new
 * character a mind and makes it the watched one. Commands link the rest: the minds are given the
 * one that shows emojis, and the page calls them to the fountain through `_events`. Both the timer
 * and a button swap the gates.
 */
#include "game/tools/widgets/gates/GatesPage.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "engine/streams/Timers.h"
#include "engine/text/Text.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/tools/widgets/Catalog.h"
#include "game/town/population/debugging/BehaviorDebugLogic.h"
#include "game/town/population/debugging/CharacterPathDebugView.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

using namespace town::population;

COMPONENT(GatesPage)

namespace {

// The gallery runs without a content server, so the models come straight from the workshop.
class StrollerViews final : public Object, public legacy::IViewBuilder<legacy::CharacterView> {
 public:
  explicit StrollerViews(Ref<legacy::CharacterView> original) : _original(std::move(original)) {
    // Done on construction, before a character can be spawned, because SpawnAsync loads the models
    // from the assets by key.
    The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_citizens");
  }

  Task<Ref<legacy::CharacterView>> SpawnAsync(std::string assetKey) override {
    auto view = Instantiate(_original);
    view->AssignAssetView(Instantiate(The<Assets>().Load<SceneObject>(assetKey)));
    co_return view;
  }

  // Destroys the whole object that SpawnAsync made. Nothing is kept for reuse, so the next spawn
  // makes a new copy.
  void Release(const Ref<legacy::CharacterView>& view) override { view->Owner().Destroy(); }

 private:
  Ref<legacy::CharacterView> _original;
};

}  // namespace

void GatesPage::Fields(engine::Fields& f) {
  f("Surface", Surface);
  f("Gates", Gates);
  f("GateSeconds", GateSeconds);
  f("SpotPoints", SpotPoints);
  f("Fountain", Fountain);
  f("CharacterTemplate", CharacterTemplate);
  f("Headcount", Headcount);
  f("Models", Models);
  f("Movement", Movement);
  f("Parameters", Parameters);
  f("Intervals", Intervals);
  f("EmojiTemplates", EmojiTemplates);
  f("Emojis", Emojis);
  f("Way", Way);
  f("Thoughts", Thoughts);
  f("Swap", Swap);
  f("Invite", Invite);
  f("Call", Call);
  f("SwapLabel", SwapLabel);
  f("InviteLabel", InviteLabel);
  f("CallLabel", CallLabel);
}

void GatesPage::OnStart() {
  auto markers = [] { return The<World>().FindAll<INavSurfaceView>(); };
  _ground = New<NavMeshesLogic>({.View = Surface, .GetAllNavSurfaces = markers});
  _ground->Refresh();

  // One property shared by the characters and the minds; the page doesn't change it afterwards.
  auto always = New<Property<bool>>(true);
  _characters = AddTo(this, New<legacy::CharactersEntity>({
                                .ViewBuilder = New<StrollerViews>(CharacterTemplate),
                                .Update = always,
                                .MovementProvider = Movement,
                            }));
  _minds = AddTo(this, New<legacy::CharacterBehaviorEntity>({
                           .ParametersProvider = Parameters,
                           .ShowEmoji = AddEmojis(),
                           .EnvironmentContext = MakeEnvironment(),
                           .EnvEventNotify = _events,
                           .Update = always,
                           .BehaviorProvider = Intervals,
                       }));
  // Each of these holds one subscription at a time, and setting a new one disposes of the one
  // before. Both must exist before the first Spawn and KeepSwappingGates, which use them.
  _watching = AddTo(this, New<SerialDisposable>());
  _swapping = AddTo(this, New<SerialDisposable>());
  for (int i = 0; i < Headcount; ++i) Spawn(true);
  KeepSwappingGates();

  AddTo(this, Swap->Clicked().Subscribe([this] {
    SwapGates();
    // Starts the interval afresh, so after a press the gates stay as they are for the full
    // GateSeconds.
    KeepSwappingGates();
  }));
  AddTo(this, Invite->Clicked().Subscribe([this] { Spawn(false); }));
  AddTo(this, Call->Clicked().Subscribe([this] { CallToTheFountain(); }));
  AddTo(this, LanguageOf(this).Subscribe([this] {
    ShowWords(SwapLabel, "{@widgets_gates_swap}");
    ShowWords(InviteLabel, "{@widgets_gates_invite}");
    ShowWords(CallLabel, "{@widgets_gates_call}");
  }));
}

Ref<legacy::EnvironmentContext> GatesPage::MakeEnvironment() {
  auto env = New<legacy::EnvironmentContext>();
  env->GetRandomPoint = [ground = _ground] { return ground->GetRandomWalkPoint(); };
  env->GetSpotsForPoint = [](auto& point) { return std::vector{point->Spots}; };
  env->IsSpotOccupied = [](auto&) { return true; };
  // The position is read once, here, so a fountain that is moved later isn't followed.
  env->GetSpotPosition = [place = Fountain->Position()](auto&) { return place; };
  for (auto& point : SpotPoints) {
    Vec3 place = point->GetTransform().Position();
    // The grid is flat: it takes x and z, and the height is left out.
    env->Grid.AddOrUpdate(point, {place.x, place.z});
  }
  return env;
}

Ref<Command<legacy::EmojiParams>> GatesPage::AddEmojis() {
  _emojis = AddTo(this, New<EmojiBubbles>(AddTo(this, New<EmojiBubbles::Pool>(EmojiTemplates, Emojis.Get(), false))));
  auto show = AddTo(this, New<Command<legacy::EmojiParams>>());
  AddTo(this, show->Subscribe([this](const legacy::EmojiParams& emoji) { ShowEmoji(emoji); }));
  return show;
}

Task<> GatesPage::ShowEmoji(legacy::EmojiParams emoji) {
  // While an emoji with this id is up, another one with the same id is dropped rather than queued.
  if (_emojis->IsActive(emoji.Id)) co_return;
  _emojis->Show(emoji)->SceneConstraint->SetCanvas(Owner().GetComponent<Canvas>());
  co_await Delay(emoji.Duration);
  // The page may have ended during the delay, and the bubbles, which are tied to it, with it.
  if (!HasEnded()) _emojis->Hide({emoji.Id, true});
}

Task<> GatesPage::Spawn(bool isInitial) {
  // Taken before the first co_await, so spawns that overlap still get different ids.
  int64_t id = _spawned++;
  // With a Headcount of 8, id 8 takes the place of id 0 and id 9 that of id 1. For the first eight
  // the difference is negative, an id that was never given out, so nobody leaves.
  if (auto leaving = _characters->TryGetCharacterUnit(id - Headcount)) {
    // The mind is removed first, while its unit is still there.
    _minds->RemoveBehavior(leaving);
    _characters->ReleaseCharacter(id - Headcount);
  }
  // The models are used in turn: with three of them, id 7 gets the one at index 1. Models mustn't
  // be empty, or the remainder would divide by zero.
  auto unit = co_await _characters->SpawnCharacter(id, Models.at(id % Models.size()), isInitial,
                                                   _ground->GetRandomSpawnPoint(), RandomDirectionToCamera(30));
  _minds->AddBehavior(unit);
  Watch(unit);
}

void GatesPage::Watch(const Ref<legacy::CharacterUnit>& unit) {
  Way->NavAgent = unit->View()->NavAgent;
  // Setting this disposes of the logic for the character watched before, so only the newest one
  // keeps writing to Thoughts.
  _watching->Set(New<BehaviorDebugLogic>(_minds->GetBehavior(unit)->Decisions(), [this](const BehaviorReport& report) {
    std::string scores;
    for (auto& scored : report.Scores) scores += fmt::format("  {} {:.0f}", scored.Decision, scored.Score);
    Thoughts->SetText(fmt::format("{} → {}\n{}", report.Previous, report.Current, scores));
  }));
}

void GatesPage::KeepSwappingGates() {
  _swapping->Set(Interval(GateSeconds).Subscribe([this] { SwapGates(); }));
}

void GatesPage::SwapGates() {
  // Each gate is flipped by itself, so two that begin in opposite states stay opposite. If both
  // began open, they would open and close together.
  for (auto& gate : Gates) gate->Opened = !gate->Opened;
}

void GatesPage::CallToTheFountain() {
  auto call = [this](legacy::BehaviorContext& mind) {
    // The draw is inside the callback, so it is made anew for each mind that runs it and they can
    // end up at different points.
    mind.NewDecorAdmireToken = {Fountain->Position(), DrawOneOf(SpotPoints)};
    mind.ForceResolve();
  };
  _events->Execute({.Position = Fountain->Position(), .Range = 2, .Callback = call});
}

}  // namespace tools::widgets
