/*
 * Sets up the characters of the town and connects them with clicks, trade, visibility and the
 * walkable surface. The surface comes first, since the world takes its random points from it; then
 * the units, which the trade and the subscriptions call. The characters handed in are spawned
 * last, once the surface has been refreshed. Purchases go through the same `Spawn`, but are marked
 * as new.
 */
#include "game/town/population/characters/CharactersEntity.h"

#include "game/content/TemplateContent.h"
#include "game/content/TransformContent.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/population/trade/RoamerTradeEntity.h"

namespace town::population {

CharactersEntity::CharactersEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _navMeshes = New<NavMeshesLogic>({
      .Config = _ctx.Config->NavMeshesConfig,
      .View = AddTo(this, content::AsTemplateContent(_ctx.Config->NavMeshSurfaceTemplate))->Get(),
      .GetAllNavSurfaces = _ctx.GetAllNavSurfaces,
  });
  AddUnits();
  AddTrade();
  AddTo(this, _ctx.SceneClick.Subscribe([this](const ClickInteraction& click) { OnClick(click); }));
  AddTo(this, _ctx.IsCharactersVisible->Subscribe([this](bool isVisible) { _units->SetVisible(isVisible); }));
  AddTo(this, _ctx.IsCharactersPaused->Subscribe([this](bool isPaused) { _units->SetPaused(isPaused); }));
  AddTo(this, _ctx.RefreshNavMeshes.Subscribe([this] { _navMeshes->Refresh(); }));

  _navMeshes->Refresh();
  // The town does without one whose model is missing.
  for (auto& character : _ctx.Characters) LogFailures([&] { Spawn(character, false); });
}

void CharactersEntity::AddUnits() {
  using Pool = content::TemplatePool<CharacterContainerView>;
  auto root = AddTo(this, New<content::TransformContent>("Characters"))->Get();
  auto pool = AddTo(this, New<Pool>(_ctx.Config->CharacterContainerTemplate, root.Get(), true));
  auto world = New<WorldContext>();
  // Holds the surface by its own reference and not through `this`, so the world may outlast this
  // entity.
  world->GetRandomPoint = [navMeshes = _navMeshes] { return navMeshes->GetRandomWalkPoint(); };
  _units = AddTo(this, New<CharacterUnitsLogic>({
                           .ViewFactory = AddTo(this, New<CharacterViewFactory>(_ctx.AssetLoader, pool)),
                           .Config = _ctx.Config,
                           .World = world,
                           .Transforms = _ctx.CharactersTransforms,
                           .WorldEvent = _ctx.WorldEvent,
                           .ShowEmoji = _ctx.ShowEmoji,
                       }));
}

void CharactersEntity::AddTrade() {
  // The callbacks deal in ids, items and transforms, so the trade needs to know nothing of units.
  AddTo(this,
        New<RoamerTradeEntity>({
            .Type = data::MapItemType::PERSON,
            .Services = _ctx.Trade,
            .Spawn = [this](auto& item) { return Ref(&Spawn(data::AsCharacter(item), true)->View()->GetTransform()); },
            .FocusPurchased = [this](Ref<Transform> target) { return FocusPurchased(target); },
            .Contains = [this](int64_t id) { return _units->Contains(id); },
            .Remove = [this](int64_t id) { _units->Remove(id); },
        }));
}

Ref<CharacterUnitEntity> CharactersEntity::Spawn(Ref<data::PersonMapItem> mapItem, bool isNew) {
  // A bought character appears at a spawn point, one that was there from the start at a walking
  // point; the flag also reaches its behaviour.
  Vec3 position = isNew ? _navMeshes->GetRandomSpawnPoint() : _navMeshes->GetRandomWalkPoint();
  return _units->Create(std::move(mapItem), {position, RandomDirectionToCamera(30), isNew});
}

// The target is taken by value, so that the coroutine holds it for as long as the flight lasts.
Task<> CharactersEntity::FocusPurchased(Ref<Transform> target) {
  auto& focus = _ctx.Config->FocusConfig;
  // A target at (10, 0, 4) with an offset of (0, 1, 0) gives the flight the point (10, 1, 4).
  co_await _ctx.CameraControl->Fly({target->Position() + focus.PositionOffset, focus.Distance, focus.TweenDuration});
}

void CharactersEntity::OnClick(const ClickInteraction& click) {
  // Empty for a click on something else; a view whose character was removed finds no unit either,
  // and both clicks are ignored.
  auto view = click.Data.As<CharacterContainerView>();
  if (auto unit = view ? _units->Find(view) : nullptr) _ctx.MapItemClick->Execute(unit->MapItem());
}

}  // namespace town::population
