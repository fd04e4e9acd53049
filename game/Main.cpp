/*
 * Runs the engine as "Town", with the localization's Init passed in.
 */
#include "engine/host/Program.h"
#include "game/core/localization/Localization.h"

int main(int argumentCount, char** arguments) {
  return engine::Play(argumentCount, arguments, "Town", core::Localization::Init);
}
