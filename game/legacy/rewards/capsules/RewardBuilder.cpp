/*
 * Makes reward capsules and takes them back through one pool, which belongs to a builder object in
 * the scene. The functions reach it through Instance, which creates it on first use; Spawn takes a
 * capsule from the pool and sets it up in a container, and Despawn returns those that hang
 * directly below one.
 */
#include "game/legacy/rewards/capsules/RewardBuilder.h"

#include "engine/assets/Assets.h"
#include "engine/base/WeakRef.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/content/TemplatePool.h"
#include "game/legacy/rewards/capsules/RewardCapsule.h"

namespace legacy {

COMPONENT(RewardBuilder)

namespace {

struct KnownBuilder final : Module {
  WeakRef<RewardBuilder> Builder;
};

}  // namespace

data::RewardType TownTypeOf(RewardType type) {
  if (type == RewardType::Resources) return data::RewardType::Coins;
  // The other types are matched by name, letter case included; one without a counterpart has no
  // value to take here and fails.
  return ParseEnum<data::RewardType>(NameOf(type), LetterCase::Exact).value();
}

RewardBuilder& RewardBuilder::Instance() {
  auto& known = The<KnownBuilder>().Builder;
  // Only a weak reference is kept here, so when the builder has gone, the next call makes another.
  if (!known) {
    auto object = New<SceneObject>("RewardBuilder");
    known = object->AddComponent<RewardBuilder>();
    The<World>().ActiveScene().Add(object);
  }
  return *known.Lock();
}

void RewardBuilder::OnAwake() {
  auto& assets = The<Assets>();
  _looks = assets.Load<town::RewardsConfig>("config/town/RewardsConfig");
  auto shelf = New<SceneObject>("Shelf");
  shelf->SetActive(false);
  shelf->GetTransform().SetParent(&GetTransform());
  // Not disposed: the capsules end with what they are in.
  _pool = New<content::TemplatePool<RewardCapsule>>(assets.Load<RewardCapsule>("legacy/rewards/Capsule"),
                                                    &shelf->GetTransform(), false);
}

const RewardLook* RewardBuilder::GetLook(data::RewardType type) {
  auto& looks = Instance()._looks->Rewards;
  auto look = std::ranges::find(looks, type, &RewardLook::Type);
  // Points into the loaded config, so it isn't the caller's to delete; null when the type has no
  // look.
  return look == looks.end() ? nullptr : &*look;
}

Ref<RewardCapsule> RewardBuilder::Spawn(RewardType type, Vec2 size, Transform& container, bool empty) {
  auto capsule = Instance()._pool->Get();
  capsule->GetTransform().SetParent(&container, Transform::Keep::LocalPlace);
  auto& rect = capsule->GetRect();
  rect.SetSize(size);
  rect.SetAnchoredPosition({0, 0});
  capsule->SetReward(type, empty);
  return capsule;
}

std::vector<Ref<RewardCapsule>> RewardBuilder::Spawn(const api::RewardData& reward, Vec2 size, Transform& container,
                                                     bool empty, int maxRewards) {
  std::vector<Ref<RewardCapsule>> capsules;
  for (auto& member : EnumMembers<RewardType>()) {
    auto type = RewardType(member.Value);
    int count = reward.GetCount(type);
    // Counts of 5, 0, 3 and 1 with a limit of 2 give capsules for 5 and 3.
    if (count < 1 || int(capsules.size()) >= maxRewards) continue;
    capsules.push_back(Spawn(type, size, container, empty));
    if (!empty) capsules.back()->SetCount(count);
  }
  return capsules;
}

void RewardBuilder::Despawn(Transform& container) {
  // Backwards, because a release can take the child out of the container and move up the ones
  // behind it.
  for (int i = container.ChildCount() - 1; i >= 0; --i) {
    if (auto capsule = container.Child(i).Owner().GetComponent<RewardCapsule>()) Instance()._pool->Release(capsule);
  }
}

}  // namespace legacy
