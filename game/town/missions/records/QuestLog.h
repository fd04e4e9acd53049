#pragma once

#include "game/data/loot/LootBundle.h"
#include "game/data/player/MainScreen.h"

namespace town::missions {

enum class MissionPool : uint8_t { DAILY, EVENT, WEEKLY, START, SCENARIO };
BOOST_DESCRIBE_ENUM(MissionPool, DAILY, EVENT, WEEKLY, START, SCENARIO)
enum class ButtonState : uint8_t { NONE, ACTIVE, INACTIVE };
BOOST_DESCRIBE_ENUM(ButtonState, NONE, ACTIVE, INACTIVE)
enum class CounterState : uint8_t { VISIBLE, HIDDEN };
BOOST_DESCRIBE_ENUM(CounterState, VISIBLE, HIDDEN)
enum class ProgressUnits : uint8_t { METERS };
BOOST_DESCRIBE_ENUM(ProgressUnits, METERS)

// The view element of a mission that belongs to a guided step.
constexpr std::string_view OnboardingMissionMarker = "Onboarding";

// How the backend wants a mission to be shown.
struct ClientParameters {
  // The kind of quest that the merge game follows by itself.
  std::string PredictionType;
  std::string ButtonLink;
  ButtonState Button = ButtonState::NONE;
  std::string ButtonKey;
  CounterState Counter = CounterState::VISIBLE;
  std::vector<std::string> ViewElements;
  std::optional<ProgressUnits> ProgressType;
  std::string CharacterImageKey;

  void Fields(engine::Fields& f);
};

struct MissionSpec {
  std::string Category;
  std::string SpecBusinessId;
  data::LootBundle LootPackage;
  std::string InGameTemplate;
  std::string Section;
  missions::ClientParameters ClientParameters;

  void Fields(engine::Fields& f);
};

struct ExternalServiceLink {
  std::string Link, Text;

  void Fields(engine::Fields& f);
};

struct MissionTexts {
  std::string Name, Description, Hint;
  missions::ExternalServiceLink ExternalServiceLink;

  void Fields(engine::Fields& f);
};

// The item that a mission shows, and the level from which it can be played.
struct OpeningMeta {
  int64_t DisplayMetaId = 0;
  std::optional<int> OpeningLevel;

  void Fields(engine::Fields& f);
};

struct UnlockingMeta {
  std::optional<int64_t> MetaId;

  void Fields(engine::Fields& f);
};

struct QuestLogMission {
  int64_t Id = 0;
  data::MissionStatus Status = data::MissionStatus::IN_PROGRESS;
  data::Progress Progress;
  std::string MissionType;
  missions::MissionPool MissionPool = missions::MissionPool::DAILY;
  std::string MissionBoxName;
  missions::MissionSpec MissionSpec;
  missions::MissionTexts MissionTexts;
  std::optional<missions::OpeningMeta> OpeningMeta;
  std::optional<missions::UnlockingMeta> UnlockingMeta;

  void Fields(engine::Fields& f);

  // Also when it is collected or skipped; only one that is reached has a reward to claim.
  bool IsCompleted() const { return Status != data::MissionStatus::IN_PROGRESS; }
  bool IsClaimable() const { return Status == data::MissionStatus::PROGRESS_REACHED; }
  bool IsSpecial() const;
  std::optional<int> RequiredLevel() const { return OpeningMeta ? OpeningMeta->OpeningLevel : std::nullopt; }
  bool HasViewElement(std::string_view name) const;
};

struct QuestMeta {
  int64_t Id = 0;
  std::string AssetKey;

  void Fields(engine::Fields& f);
};

// All missions of the player, and the items that they refer to.
struct QuestLog {
  std::vector<QuestLogMission> Missions;
  std::vector<QuestMeta> Metas;

  void Fields(engine::Fields& f);
};

// What matters of a notification from the socket: it is about a mission if this isn't 0.
struct MissionVelkoData {
  int64_t Id = 0;

  void Fields(engine::Fields& f);
};

}  // namespace town::missions
