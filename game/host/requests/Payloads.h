/*
 * Describes the records that requests carry, each with a Fields method that ties its members to
 * the keys the host sees. The records check nothing themselves, so limits are up to the request
 * that fills them.
 */
#pragma once

#include "engine/data/Fields.h"

// What the game's requests carry to the host.
namespace host {

enum class PlaqueAnimationType : uint8_t { FADE, SLIDE };
BOOST_DESCRIBE_ENUM(PlaqueAnimationType, FADE, SLIDE)

enum class NativeHapticType { SELECTION, SOFT, LIGHT, MEDIUM, HEAVY };
// HapticRequest sends these names as they stand, so renaming one changes the message.
BOOST_DESCRIBE_ENUM(NativeHapticType, SELECTION, SOFT, LIGHT, MEDIUM, HEAVY)

struct AppLoadingProgress {
  // AppLoadingProgressRequest brings this between 0 and 100 before it fills the record.
  int Progress = 0;

  void Fields(engine::Fields& f) { f("progress", Progress); }
};

struct OpenDeepLink {
  std::string DeepLink;

  void Fields(engine::Fields& f) { f("deeplink", DeepLink); }
};

struct ShowPlaque {
  PlaqueAnimationType Animation{};
  float CanvasScale = 0;

  void Fields(engine::Fields& f) {
    f("animation", Animation, FieldOption::EnumByName);
    f("canvasScale", CanvasScale);
  }
};

struct HidePlaque {
  PlaqueAnimationType Animation{};

  void Fields(engine::Fields& f) { f("animation", Animation, FieldOption::EnumByName); }
};

struct RefreshPlaque {
  bool ShouldShowAnimation = false;

  void Fields(engine::Fields& f) { f("shouldShowAnimation", ShouldShowAnimation); }
};

struct AnalyticsData {
  std::string Method;
  std::string Message;
  // A string, so JSON put in here travels as quoted text, unlike the event value of
  // TallyxAnalyticsData, which is nested as JSON.
  std::string Json;
  bool ForceSend = false;

  void Fields(engine::Fields& f) {
    f("method", Method);
    f("message", Message);
    f("json", Json);
    f("force_send", ForceSend);
  }
};

struct TallyxAnalyticsData {
  std::string EventName;
  // Starts as an empty object, so an event without values carries {} and not null.
  Json EventValue = Json::object();

  void Fields(engine::Fields& f) {
    f("eventName", EventName);
    f("eventValue", EventValue);
  }
};

}  // namespace host
