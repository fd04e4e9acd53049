#pragma once

// The services of our partners, as the backend spells them.
namespace api::ServicesConstants {

// The town's own is none of a partner.
inline constexpr std::string_view Glintra = "GLINTRA";

inline constexpr std::string_view Munchet = "CHOMVEL";
inline constexpr std::string_view Cabbo = "CABBO";
inline constexpr std::string_view Tunario = "TUNARIO";
inline constexpr std::string_view Movaro = "MOVARO";
inline constexpr std::string_view Pantrix = "PANTRIX";
inline constexpr std::string_view Tradory = "TRADORY";
inline constexpr std::string_view Fuvanta = "FUVANTA";
inline constexpr std::string_view Pagelume = "PAGELUME";
inline constexpr std::string_view Showvik = "SHOWVIK";
inline constexpr std::string_view GlintraScore = "GLINTRA_SCORE";
inline constexpr std::string_view Walletra = "WALLETRA";

inline constexpr std::array AvailableCategories = {Munchet, Cabbo,    Tunario, Movaro,       Pantrix, Tradory,
                                                   Fuvanta, Pagelume, Showvik, GlintraScore, Walletra};

// Whether a category is a partner's.
constexpr bool IsValid(std::string_view category) {
  return std::ranges::find(AvailableCategories, category) != AvailableCategories.end();
}

}  // namespace api::ServicesConstants
