#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"

namespace host {
struct FeedbackFieldsResponse;
}

namespace legacy {

// What brings the player from the clouds to the first screen of the older town.
class GameActions final : public Module {
 public:
  // The clouds are about to go.
  Observable<> GameLoaded() const { return _gameLoaded; }
  void InvokeGameLoaded() { _gameLoaded.OnNextEach(); }

  // These begin a flight of the camera, at whose end the first screen comes: the main one, or the list of games.
  void CompleteLoadingWithZoom();
  void CompleteLoadingAfterMiniGame(bool toGames);
  // The id of a region that has just opened. The next flight from high above goes on to it.
  std::string RegionToShow;

  void ShowMainScreen();
  // Has the town loaded anew, if the player is in it.
  void Reload();
  // The town makes way for a minigame, and remembers where the camera was.
  void ReleaseScene();

 private:
  void SendFeedbackToNative();
  void CompleteFeedbackUrl(const host::FeedbackFieldsResponse& device);

  Subject<> _gameLoaded;
  std::optional<Vec3> _storedCameraPosition;
  // As it was before the device was described in it, and after.
  std::string _feedbackUrl, _completedFeedbackUrl;
};

}  // namespace legacy
