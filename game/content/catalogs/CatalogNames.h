/*
 * Holds the catalog names as compile-time constants, with a list of them that `IsAvailable`
 * searches. The catalog collections skip a name that isn't in the list, and the settings'
 * validation logs an error for it.
 */
#pragma once

// The catalogs that this version of the game knows.
namespace content::CatalogNames {

inline constexpr std::string_view Main = "main";
inline constexpr std::string_view Merge2 = "merge2";
inline constexpr std::string_view Billboards = "billboards";
inline constexpr std::string_view TovnikShared = "tovnikShared";
inline constexpr std::string_view Shop = "shop";
inline constexpr std::string_view Districts = "districts";
inline constexpr std::string_view LegacyTovnik = "legacyTovnik";
inline constexpr std::string_view LegacyDecors = "legacyDecors";
inline constexpr std::string_view Tovnik2Misc = "tovnik2_misc";
inline constexpr std::string_view Tovnik2Citizens = "tovnik2_citizens";
inline constexpr std::string_view Tovnik2Decors = "tovnik2_decors";
inline constexpr std::string_view Tovnik2Billboards = "tovnik2_billboards";
inline constexpr std::string_view UiContent = "uiContent";
inline constexpr std::string_view CustomScreen = "customScreen";

// A new constant must be added here too, or it counts as unknown.
inline constexpr std::array AvailableNames = {
    Main,        Merge2,          Billboards,    TovnikShared,      Shop,      Districts,   LegacyTovnik, LegacyDecors,
    Tovnik2Misc, Tovnik2Citizens, Tovnik2Decors, Tovnik2Billboards, UiContent, CustomScreen};

// The comparison is exact: `shop` is found, `Shop` isn't.
constexpr bool IsAvailable(std::string_view name) { return std::ranges::count(AvailableNames, name) > 0; }

}  // namespace content::CatalogNames
