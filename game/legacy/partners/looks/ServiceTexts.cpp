/*
 * Builds a localization key from a prefix, the code of a service and a suffix, and returns its
 * text in the player's language.
 */
#include "game/legacy/partners/looks/ServiceTexts.h"

#include "game/core/localization/Localize.h"

namespace legacy {

namespace {

struct ServiceKeys {
  std::string_view Service;
  // By which the keys name it, and by which those of the pages with news do.
  std::string_view Code, NewsCode;
};

constexpr ServiceKeys KeysOfServices[] = {
    {"MOVARO", "mz", "mz"},
    {"CABBO", "cabbo", "cabbo"},
    {"CHOMVEL", "munchet", "munchet"},
    {"TUNARIO", "tunario", "tunario"},
    {"TRADORY", "tradory", "tradory"},
    {"PANTRIX", "pantrix", "pantrix"},
    {"FUVANTA", "fz", "fuvanta"},
    {"PAGELUME", "bz", "bz"},
    {"SHOWVIK", "showvik", "showvik"},
    {"GLINTRA_SCORE", "glintrascore", "glintrascore"},
    {"WALLETRA", "walletra", "walletra"},
};

// In the order of `ServiceText`, with the service's code between the two.
constexpr std::pair<std::string_view, std::string_view> KeyParts[] = {
    {"ui_servlist_", "_how_open"},  {"ui_servlist_", "_open_card"},   {"ui_servlist_", "_open_serv"},
    {"ui_servlist_", "_need_open"}, {"ui_serv_", "_what_opens_1"},    {"ui_serv_", "_what_opens_2"},
    {"ui_serv_", "_place_it_v2"},   {"ui_serv_", "_enjoy_header_v2"}, {"ui_serv_", "_enjoy_desc_v2"},
    {"ui_serv_", "_action_column"}, {"ui_servevt_", "_header_op"},    {"ui_servevt_", "_header_lup"},
    {"ui_servevt_", "_btn_lup"},
};

}  // namespace

std::string TextOf(std::string_view service, ServiceText text) {
  // The id has to match exactly, letter case included.
  auto keys = std::ranges::find(KeysOfServices, service, &ServiceKeys::Service);
  if (keys == std::end(KeysOfServices)) return {};
  // The enum's value is the index here, so a new `ServiceText` needs its pair at the same position
  // in `KeyParts`.
  auto& [prefix, suffix] = KeyParts[size_t(text)];
  // The texts from `HasOpened` on belong to the pages with news, so they must stay last in the
  // enum. For "FUVANTA", `Deeds` gives `{@ui_serv_fz_action_column}`, but `HasRisen` gives
  // `{@ui_servevt_fuvanta_header_lup}`.
  auto code = text >= ServiceText::HasOpened ? keys->NewsCode : keys->Code;
  return core::Localize(fmt::format("{{@{}{}{}}}", prefix, code, suffix));
}

}  // namespace legacy
