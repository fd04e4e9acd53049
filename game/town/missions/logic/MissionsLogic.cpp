/*
 * Holds the missions as the backend last gave them, and offers lookups, a sorted copy and the
 * faces that views show. An update fetches the log, finds the icon keys with further requests, and
 * only then replaces the list, marks claimed rewards and signals `_onUpdateDone`. Claims are
 * remembered here, so a later answer can't offer a reward again. Viewed missions wait in memory
 * until `SaveViewedMissions` writes them to the preferences. The `Find` methods return pointers
 * into `_missions`, which the next update makes invalid.
 */
#include "game/town/missions/logic/MissionsLogic.h"

#include "engine/base/Log.h"
#include "engine/draw/Sprite.h"
#include "engine/files/Preferences.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/network/endpoints/ShopRequests.h"
#include "game/town/missions/records/MissionsRequests.h"
#include "game/town/missions/records/PartnerNames.h"

namespace town::missions {

namespace {

constexpr auto ViewedMissionsPrefsKey = "ViewedMissions";

}  // namespace

MissionsLogic::MissionsLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  if (DebugPanelWrapper::HasDebuggerInstance()) AddDebugOptions();
  UpdateViewedMissions();
}

void MissionsLogic::AddDebugOptions() {
  auto debug = AddTo(this, New<DebugPanelWrapper>());
  for (auto [name, isShown] : {std::pair{"Show Mock Owners", 1}, {"Hide Mock Owners", 0}}) {
    auto choose = [this, isShown] {
      The<Preferences>().Set("ShowMockOwners", isShown);
      UpdateMissions();
    };
    debug->AddOption(name, choose, "Missions");
  }
}

Task<bool> MissionsLogic::UpdateMissions() {
  // With no missions yet, a single try goes through the ordinary client and its result is
  // returned. Later updates use the quiet client under `UntilAnswered`.
  if (_missions.empty()) return Ask(_ctx.NetworkClient);
  return UntilAnswered(*this, [this, latest = _updatesBegun]() mutable {
    // Who has asked since takes over.
    bool isOver = _updatesBegun > std::exchange(latest, _updatesBegun + 1);
    // `latest` foretells the number that the coming `Ask` will take. If `_updatesBegun` is 3, the
    // first try expects 4 and takes it. If the count is still 4 at the next try, it asks again; if
    // it is 5, another caller has asked, and this one ends with true, which doesn't mean that new
    // missions have arrived.
    return isOver ? Task<bool>::Done(true) : Ask(Quietly(_ctx.NetworkClient));
  });
}

Task<bool> MissionsLogic::Ask(Ref<network::INetworkClient> client) {
  int number = ++_updatesBegun;
  auto log = co_await MissionsRequest(client).PostAsync();
  if (IsDisposed() || !log) co_return false;
  auto iconKeys = co_await FindIconKeys(*log);
  // Answers can overtake each other. If number 5 has been shown, number 4 is dropped here, yet it
  // returns true because an answer did come.
  if (IsDisposed() || number < _updateShown) co_return true;

  _updateShown = number;
  _iconKeysByMissionId = std::move(iconKeys);
  _missions.clear();
  for (auto& mission : log->Missions) {
    // An id that comes twice keeps its first place in the list but takes the later data.
    auto twin = std::ranges::find(_missions, mission.Id, &QuestLogMission::Id);
    (twin == _missions.end() ? _missions.emplace_back() : *twin) = mission;
  }
  // Both calls come before the signal, so listeners find the claims marked and the flag for new
  // missions up to date.
  MarkClaimed();
  UpdateHasNew();
  _onUpdateDone->Execute();
  co_return true;
}

Task<MissionsLogic::IconKeys> MissionsLogic::FindIconKeys(QuestLog log) {
  IconKeys keys;
  // Runs in step with `itemKeys`: entry i is the mission that task i looks up. Both are filled
  // together, so the results can be matched by index below.
  std::vector<int64_t> missionsWithItems;
  std::vector<Task<std::string>> itemKeys;
  for (auto& mission : log.Missions) {
    // A mission with shop items gets its icon from the first of them. Its metas aren't consulted,
    // even if that lookup fails.
    if (auto& itemIds = mission.MissionSpec.LootPackage.ShopItemIds; !itemIds.empty()) {
      missionsWithItems.push_back(mission.Id);
      itemKeys.push_back(FindItemIconKey(itemIds.front()));
      continue;
    }
    auto metaId = mission.UnlockingMeta ? mission.UnlockingMeta->MetaId : std::nullopt;
    // An opening meta takes precedence over an unlocking one.
    if (mission.OpeningMeta) metaId = mission.OpeningMeta->DisplayMetaId;
    for (auto& meta : log.Metas) {
      if (meta.Id == metaId) keys[mission.Id] = "previews/" + meta.AssetKey;
    }
  }
  auto found = co_await WhenAll(std::move(itemKeys));
  for (size_t i = 0; i < found.size(); ++i) {
    // An empty key stands for a failed lookup and leaves the mission without an entry.
    if (!found[i].empty()) keys[missionsWithItems[i]] = found[i];
  }
  co_return keys;
}

Task<std::string> MissionsLogic::FindItemIconKey(int64_t shopItemId) {
  // Parentheses make one element with this id; braces would make a list of two numbers.
  std::vector<int64_t> wanted(1, shopItemId);
  auto items = co_await network::ShopItemsRequest(Quietly(_ctx.NetworkClient)).GetAsync(wanted);
  if (items && !items->empty() && items->front().Meta) co_return "previews/" + items->front().Meta->AssetKey;
  if (!IsDisposed()) Log::Error("can't get item data for shop item {}", shopItemId);
  co_return "";
}

Task<std::optional<data::RewardMap>> MissionsLogic::ClaimReward(int64_t id) {
  // One set covers claims that have been granted, the other those still waiting for an answer, so
  // a second click is refused in both phases.
  if (_claimedMissions.contains(id) || _claimsUnderWay.contains(id)) {
    Log::Error("Mission {} is already claimed", id);
    co_return std::nullopt;
  }
  if (!Find(id)) {
    Log::Error("can't find QuestLogMission by id {}", id);
    co_return std::nullopt;
  }
  // Taken before the wait, because an update may replace `_missions` meanwhile and the mission may
  // be gone when the answer comes.
  auto rewards = data::ToRewardTypesDictionary(Find(id)->MissionSpec.LootPackage);

  _claimsUnderWay.insert(id);
  bool isGranted = false;
  try {
    isGranted = co_await MissionsClaimRewardRequest(_ctx.NetworkClient).PostAsync(id);
  } catch (const OperationCancelled&) {
  } catch (...) {
    Log::Exception();
  }
  // Reached after a failure too, so a claim that wasn't granted can be tried again.
  _claimsUnderWay.erase(id);
  if (IsDisposed() || !isGranted) co_return std::nullopt;

  // Has to come before `MarkClaimed`, which reads this set.
  _claimedMissions.insert(id);
  MarkClaimed();
  _onUpdateDone->Execute();
  co_return rewards;
}

// A reward is never offered again, whatever a failed or a late update leaves behind.
void MissionsLogic::MarkClaimed() {
  for (auto& mission : _missions) {
    // Other statuses are left as they came, even for a mission in the set.
    if (mission.IsClaimable() && _claimedMissions.contains(mission.Id))
      mission.Status = data::MissionStatus::REWARD_COLLECTED;
  }
}

Task<std::optional<int64_t>> MissionsLogic::GetShopItemId(int64_t id) {
  auto* mission = Find(id);
  // An empty result makes the card's button open the shop as a whole instead of one item.
  if (!mission || !mission->OpeningMeta) co_return std::nullopt;
  std::vector<int64_t> metaIds(1, mission->OpeningMeta->DisplayMetaId);
  auto items = co_await network::ShopItemsRequest(_ctx.NetworkClient).GetAsyncByMetaIds(metaIds);
  if (IsDisposed() || !items || items->empty()) co_return std::nullopt;
  co_return items->front().Id;
}

std::vector<QuestLogMission> MissionsLogic::GetAllMissionsSorted() const {
  // Equal keys keep their order here.
  std::multimap<std::pair<bool, std::string_view>, const QuestLogMission*> ordered;
  // False sorts before true, so completed missions come first, and both halves are ordered by
  // section name. `SectionsOf` joins only neighbours, so it needs missions of one section to stand
  // together like this. The keys and pointers refer to `_missions`, which doesn't change during
  // this call.
  for (auto& mission : _missions) ordered.insert({{!mission.IsCompleted(), mission.MissionSpec.Section}, &mission});
  std::vector<QuestLogMission> sorted;
  for (auto& [key, mission] : ordered) sorted.push_back(*mission);
  return sorted;
}

const QuestLogMission* MissionsLogic::Find(int64_t id) const {
  auto found = std::ranges::find(_missions, id, &QuestLogMission::Id);
  return found == _missions.end() ? nullptr : &*found;
}

const QuestLogMission* MissionsLogic::FindBySpecId(std::string_view specBusinessId) const {
  auto found = std::ranges::find_if(
      _missions, [&](auto& mission) { return mission.MissionSpec.SpecBusinessId == specBusinessId; });
  return found == _missions.end() ? nullptr : &*found;
}

const QuestLogMission* MissionsLogic::FirstToClaim() const {
  // First in the order of the log, not in that of `GetAllMissionsSorted`.
  auto found = std::ranges::find_if(_missions, &QuestLogMission::IsClaimable);
  return found == _missions.end() ? nullptr : &*found;
}

bool MissionsLogic::IsClaimable(int64_t id) const {
  auto* mission = Find(id);
  return mission && mission->IsClaimable();
}

MissionFace MissionsLogic::GetFace(const QuestLogMission& mission, LookSize size) const {
  auto icon = _iconKeysByMissionId.find(mission.Id);
  std::string iconKey = icon == _iconKeysByMissionId.end() ? "" : icon->second;
  std::string wishedKey = GetAssetKey(mission);
  // The looks follow `iconKey` even if a view element asks for another picture; `wishedKey` only
  // replaces the `PictureKey` of the face.
  auto ids = MissionLookIds::Of(mission, iconKey, size);
  // A known partner provides the header's key; for other categories the mission's box name serves.
  auto* partner = PartnerNames::Find(mission.MissionSpec.Category);
  auto button = GetMissionsDetailsButton(mission, _ctx.StepsDependencies);
  auto& config = *_ctx.MissionsConfig;
  MissionFace face{
      .Mission = mission,
      .HeaderKey = partner ? partner->TitleKey() : mission.MissionBoxName,
      .IsNew = IsNew(mission.Id),
      .Icon = config.GetLook(ids.Icon),
      .Fill = config.GetLook(ids.Fill),
      .Ring = config.GetLook(ids.Progress),
      .Padlock = config.GetLook(ids.Padlock),
      .PictureKey = wishedKey.empty() ? iconKey : wishedKey,
      .Button = button,
      .ButtonLook = config.GetLook(button.LookId),
  };
  // A button in the mission's own words leads to what the mission is about.
  if (!face.ButtonLook.Picture) face.ButtonLook.Picture = face.Icon.Picture;
  return face;
}

void MissionsLogic::UpdateViewedMissions() {
  try {
    // Parsed into a local first, so bad data leaves the set untouched and costs only the stored
    // ids.
    auto ids = FromJson<std::vector<int64_t>>(ParseWireJson(The<Preferences>().Text(ViewedMissionsPrefsKey, "[]")));
    _viewedMissionsGlobal.insert(ids.begin(), ids.end());
  } catch (const BadData& failure) {
    Log::Warning("The viewed missions are forgotten: {}", failure.what());
  }
}

void MissionsLogic::SaveViewedMissions() {
  if (_viewedMissions.empty()) return;
  // The exchange leaves `_viewedMissions` empty, so another call writes nothing until more are
  // viewed. Ids that the global set already has stay in the temporary and vanish with it.
  _viewedMissionsGlobal.merge(std::exchange(_viewedMissions, {}));
  The<Preferences>().Set(ViewedMissionsPrefsKey, ToText(Json(_viewedMissionsGlobal)));
  The<Preferences>().Save();
  UpdateHasNew();
}

void MissionsLogic::UpdateHasNew() {
  _ctx.HasNewMissions->Set(std::ranges::any_of(_missions, [this](auto& mission) { return IsNew(mission.Id); }));
}

}  // namespace town::missions
