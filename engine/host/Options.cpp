/*
 * Turns the arguments of the command line into `Options`, from left to right, and throws at the
 * first that is wrong. An option given twice keeps its last value.
 */
#include "engine/host/Options.h"

#include "engine/base/ParseNumber.h"
#include "engine/base/TakeValue.h"

namespace engine {

namespace {

constexpr int LongestSide = 8192;
constexpr float HighestNotch = 200;

// A number that is not below 0, and not above the largest that makes sense.
float ParseAmount(std::string_view option, std::string_view text, float largest) {
  auto amount = ParseNumber<float>(text);
  // Put as a negation because "nan" fails both comparisons and would slip through the opposite
  // test.
  if (!amount || !(*amount >= 0 && *amount <= largest)) {
    throw ArgumentError(fmt::format("{} wants a number such as 5, not '{}'", option, text));
  }
  return *amount;
}

}  // namespace

IntVec2 ParseSize(std::string_view text) {
  // Gets shorter with each part taken: "375x812" leaves "x812", then "812", then nothing. Whatever
  // remains at the end, as in "375x812x1", makes the size wrong.
  std::string_view rest = text;
  auto width = TakeNumber<int>(rest);
  bool hasCross = rest.starts_with('x');
  if (hasCross) rest.remove_prefix(1);
  auto height = TakeNumber<int>(rest);
  auto isUsable = [](auto side) { return side && *side > 0 && *side <= LongestSide; };
  if (!hasCross || !rest.empty() || !isUsable(width) || !isUsable(height)) {
    throw ArgumentError(fmt::format("--size wants a width and a height such as 375x812, not '{}'", text));
  }
  return {*width, *height};
}

Options Options::Parse(std::span<const std::string_view> arguments) {
  Options options;
  for (size_t i = 0; i < arguments.size(); ++i) {
    std::string_view option = arguments[i];
    // Moves `i` on to the value, so each branch may call it only once.
    auto value = [&] { return TakeValue(arguments, i); };
    if (option == "--scene") {
      options.Scene = value();
    } else if (option == "--fields") {
      options.Fields = value();
    } else if (option == "--headless") {
      options.IsHeadless = true;
    } else if (option == "--seconds") {
      // The bound looks idle but keeps out infinity.
      options.Seconds = ParseAmount(option, value(), std::numeric_limits<float>::max());
    } else if (option == "--picture") {
      // Made absolute now, against the folder that the game was started in.
      options.Picture = std::filesystem::absolute(value());
    } else if (option == "--size") {
      options.Size = ParseSize(value());
    } else if (option == "--notch") {
      options.Notch = ParseAmount(option, value(), HighestNotch);
    } else {
      throw ArgumentError(fmt::format("There is no option '{}'; see ./play --help", option));
    }
  }
  return options;
}

}  // namespace engine
