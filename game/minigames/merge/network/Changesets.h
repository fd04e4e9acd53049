#pragma once

#include "engine/base/Runtime.h"
#include "engine/streams/Subject.h"
#include "game/minigames/merge/network/MergeRequests.h"
#include "game/network/http/ClientErrorData.h"

namespace minigames::merge {

struct Changeset;

// Brings to the backend what players do in merge-two: one changeset after the other, each until it is answered. It
// outlives the game, which may be left on a bad line.
class Changesets final : public Module {
 public:
  Changesets();
  ~Changesets() override;

  // Answered with nothing when the backend refuses it, or one that it builds upon. Without a player nobody is told.
  Task<std::optional<UserStateData>> Tell(std::vector<Json> operations, std::string version);
  // Writes down what has no answer yet, as the game may end now.
  void Keep() const;

  // For who must not go on before: tries at once, and ends when nothing is left of this player's. Answers false when
  // their token has expired.
  Task<bool> WhenTold();
  // Gives up what is left of this player's.
  void Drop();

  // Each try that has failed, and whether a game can't go on from where it is.
  Observable<network::ClientErrorData, bool> OnError() const { return _onError; }
  // Something has come to count that a game had left behind.
  Observable<> Arrived() const { return _arrived; }

 private:
  Task<> Deliver();
  // Ends when the next try may follow.
  Task<> TellOnce(Ref<Changeset> changeset);
  void Judge(const Ref<Changeset>& changeset, std::optional<UserStateData> answer,
             const std::optional<network::ClientErrorData>& error);
  void Strike(const Ref<Changeset>& changeset, const std::optional<UserStateData>& answer);
  // The first of this player's.
  Ref<Changeset> FindNext() const;

  // In the order in which they were done, for each builds upon the one before.
  std::vector<Ref<Changeset>> _left;
  Task<> _delivery = Task<>::Done();
  // Never by itself while the player's token has expired.
  double _pauseEnds = 0;
  Subject<network::ClientErrorData, bool> _onError;
  Subject<> _arrived;
};

}  // namespace minigames::merge
