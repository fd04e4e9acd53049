#pragma once

#include "engine/scene/Component.h"
#include "game/api/rewards/RewardData.h"
#include "game/town/rewards/RewardsConfig.h"

namespace content {
template <class T>
class TemplatePool;
}

namespace legacy {

using town::RewardLook;
using ui::zorvik::RewardType;

class RewardCapsule;

// What the present town calls this kind.
data::RewardType TownTypeOf(RewardType type);

// With what the older town's menus show rewards: how each kind looks, and capsules that come and go.
//
//     auto capsules = RewardBuilder::Spawn(reward, {40, 54}, *_layout, isClaimed);
//
// There is one in each scene from the moment that somebody needs it.
class RewardBuilder final : public Component {
 public:
  // Its picture, its colours and its texts; nothing for a kind that no reward has.
  static const RewardLook* GetLook(RewardType type) { return GetLook(TownTypeOf(type)); }
  static const RewardLook* GetLook(data::RewardType type);

  // Closed and without its count, or what is left of a reward that the player has got.
  static Ref<RewardCapsule> Spawn(RewardType type, Vec2 size, Transform& container, bool empty = false);
  // One for each kind in the reward, with its count.
  static std::vector<Ref<RewardCapsule>> Spawn(const api::RewardData& reward, Vec2 size, Transform& container,
                                               bool empty = false, int maxRewards = std::numeric_limits<int>::max());
  // Takes back all that are in there.
  static void Despawn(Transform& container);

  void OnAwake() override;

 private:
  static RewardBuilder& Instance();

  Ref<town::RewardsConfig> _looks;
  Ref<content::TemplatePool<RewardCapsule>> _pool;
};

}  // namespace legacy
