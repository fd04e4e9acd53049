/*
 * Pairs each mission and onboarding request with its verb, its address and the struct that fills
 * it. The endpoints hold no logic of their own.
 */
#pragma once

#include "game/api/requests/Endpoint.h"

// Missions, the daily quests of subscribers, and the first steps.
namespace api {

struct RequestMission {
  std::string userMissionId;

  // Puts the id into the body too, so accepting "m1" sends it twice: as ?userMissionId=m1 and as
  // {"userMissionId":"m1"}.
  void Fields(engine::Fields& f) { f("userMissionId", userMissionId); }
};

struct ApiAcceptMission final : PutRequest<"v1/mission/accept?userMissionId={}", RequestMission> {};
struct ApiAdvanceMissionProgress final : PutRequest<"v1/mission/advance?userMissionId={}", RequestMission> {};
struct ApiCompleteMission final : PutRequest<"v1/mission/complete?userMissionId={}", RequestMission> {};

struct ApiMissionGlintraDaily final : PostRequest<"v1/mission/glintra-daily"> {};
struct ApiGlintraDailyStatus final : GetRequest<"v1/glintra-daily/status"> {};

// Without `Fields` there is no JSON body; the id only fills the placeholder in the address.
struct RequestAdvanceOnboardStep {
  std::string StepId;
};

struct ApiGetOnboardSteps final : GetRequest<"v2/onboarding/steps"> {};
struct ApiAdvanceOnboardStep final : PostRequest<"v2/onboarding/steps/{}/advancement", RequestAdvanceOnboardStep> {};

}  // namespace api
