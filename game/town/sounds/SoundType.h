#pragma once

namespace town {

// The short sounds of the town, which features ask for through the command `PlaySound`.
enum class SoundType {
  ScreenShow,
  ScreenHide,
  SwipeBackward,
  SwipeForward,
  TapButtonBack,
  TapButtonClose,
  TapButtonLocked,
  TapButtonOk,
  Buy,
  PlaceBuilding,
  PlaceCar,
  PlaceCharacter,
  Sell,
  CoinShort
};
BOOST_DESCRIBE_ENUM(SoundType, ScreenShow, ScreenHide, SwipeBackward, SwipeForward, TapButtonBack, TapButtonClose,
                    TapButtonLocked, TapButtonOk, Buy, PlaceBuilding, PlaceCar, PlaceCharacter, Sell, CoinShort)

}  // namespace town
