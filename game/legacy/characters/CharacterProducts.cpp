/*
 * Waits for the first open region, then makes the ground, the characters and their behaviour, in
 * this order, and spawns the products known by then. Later products are spawned one by one as they
 * come. Tapped views are traced back to their product, and a wish to focus goes to the shared
 * camera control.
 */
#include "game/legacy/characters/CharacterProducts.h"

#include "engine/navigation/NavMeshSurface.h"
#include "engine/random/Random.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "game/legacy/bubbles/CharacterBubbleTarget.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/characters/CharactersProvider.h"
#include "game/legacy/characters/units/CharacterUnit.h"
#include "game/legacy/characters/units/CharactersEntity.h"
#include "game/legacy/products/RemoteViewBuilder.h"
#include "game/town/population/navigation/NavMeshesLogic.h"

namespace legacy {

using town::population::INavSurfaceView;

CharacterProducts::CharacterProducts(Ctx ctx)
    : RoamerProducts(ctx.Products, "PERSON", "Character"), _ctx(std::move(ctx)) {
  // Only the first list that isn't empty counts, so the ground and the characters are made once.
  auto isOpen = [](auto& regions) { return !regions.empty(); };
  // Without what it adds there is still a town, whose other parts hear of the regions after this.
  AddTo(this,
        _ctx.OpenedRegions->Where(isOpen).First().Subscribe([this] { LogFailures([this] { PopulateRegions(); }); }));
}

void CharacterProducts::PopulateRegions() {
  _ground = New<town::population::NavMeshesLogic>({
      .Config = {.WalkSampleMode = town::population::NavMeshSampleMode::AreaWeightedRandom},
      .View = AddTo(this, content::AsTemplateContent(_ctx.Provider->NavMesh))->Get(),
      .GetAllNavSurfaces = [] { return The<World>().FindAll<INavSurfaceView>(); },
  });
  // Has to come before anyone is spawned, since each starting point is drawn from this ground.
  _ground->Refresh();

  auto focus = AddTo(this, New<Command<Vec3>>());
  AddTo(this, focus->Subscribe([this](Vec3 position) { Focus(position); }));
  _characters =
      AddTo(this, New<CharactersEntity>({
                      .FocusCamera = focus,
                      .ViewBuilder = AddTo(this, New<RemoteViewBuilder<CharacterView>>(
                                                     {_ctx.Provider->CharacterViewTemplate, _ctx.RemotePool})),
                      .AnimationParamsProvider = _ctx.Provider->AnimationParamsProvider,
                      .Update = AddTo(this, New<Property<bool>>(true)),
                      .MovementProvider = _ctx.Provider->MovementProvider,
                  }));
  // The minds must exist before the loop below: a spawn that needn't wait gives its unit a
  // behaviour at once.
  AddMinds();
  for (auto& [id, product] : _products) SpawnCharacter(product, true);
}

// There is nothing on this map that they would stop to admire.
void CharacterProducts::AddMinds() {
  auto environment = New<EnvironmentContext>();
  environment->GetRandomPoint = [ground = _ground] { return ground->GetRandomWalkPoint(); };
  // No point has any spots, so the answers about a single spot below are only there to fill the
  // context.
  environment->GetSpotsForPoint = [](auto&) { return std::vector<std::string>(); };
  environment->IsSpotOccupied = [](auto&) { return false; };
  environment->GetSpotPosition = [](auto&) { return Vec3(0); };
  _minds = AddTo(this, New<CharacterBehaviorEntity>({
                           .ParametersProvider = _ctx.Provider->ParametersProvider,
                           .EnvironmentContext = environment,
                           .EnvEventNotify = AddTo(this, New<Command<EnvEvent>>()),
                           .Update = AddTo(this, New<Property<bool>>(true)),
                           .BehaviorProvider = _ctx.Provider->BehaviorProvider,
                       }));
}

void CharacterProducts::Spawn(const api::ProductData& product, bool isInitial) {
  // Before the regions are populated nothing is spawned here; PopulateRegions goes through the
  // products itself.
  if (_characters) SpawnCharacter(product, isInitial);
}

// Takes the product by value, because the coroutine may go on after the caller's reference has
// ended.
Task<> CharacterProducts::SpawnCharacter(api::ProductData product, bool isInitial) {
  // They face the camera, more or less.
  float turn = float(The<Random>().Int(-30, 30));
  // The direction is (1, 0, 1), halfway between the x and z axes, turned by up to 30 degrees, so
  // it lies 15 to 75 degrees from either. Its length is about 1.41, not 1.
  auto unit =
      co_await _characters->SpawnCharacter(product.Id, product.MetaData.AssetKey, isInitial,
                                           _ground->GetRandomWalkPoint(), FromEuler({0, turn, 0}) * Vec3(1, 0, 1));
  // There may be no unit, or this object may have been disposed of during the wait. Then neither a
  // mind nor a bubble is added.
  if (!unit || IsDisposed()) co_return;
  _minds->AddBehavior(unit);
  AddBubbleTarget(*unit);
}

void CharacterProducts::AddBubbleTarget(const CharacterUnit& unit) {
  auto& place = unit.View()->GetTransform();
  auto* child = place.Find("BubbleTarget");
  auto target = child ? child->Owner().GetComponent<CharacterBubbleTarget>() : nullptr;
  // A model without the child or its component is fine: that character walks about but gets no
  // bubble.
  if (!target) return;
  target->SetFigure(place);
  // Listed before it is announced, so that whoever hears of it also finds it among the
  // BubbleTargets.
  _bubbleTargets.push_back(target);
  _ctx.OnBubbleTargetSpawned->Execute(target);
}

std::optional<int64_t> CharacterProducts::FindTapped(const Ref<Object>& tapped) const {
  auto view = tapped.As<CharacterView>();
  // Nothing is found for objects that aren't characters, nor before there are any.
  return view && _characters ? _characters->TryGetProductId(view) : std::nullopt;
}

void CharacterProducts::Focus(Vec3 position) const {
  // The callback holds its own copy of the sound and not `this`, as the flight may end after this
  // object is gone.
  The<FocusControl>().FocusOnCharacter(position, [sound = _ctx.Provider->PlaceSoundEvent] {
    if (!sound.empty()) The<Sounds>().Play(sound);
  });
}

}  // namespace legacy
