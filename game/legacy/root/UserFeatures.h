#pragma once

#include "engine/streams/Collection.h"
#include "engine/streams/Dictionary.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

struct ExperimentsData;

// Asks what is switched otherwise for the player than for everybody, and which experiments they take part in.
class UserFeatures final : public BaseDisposable {
 public:
  struct Ctx {
    // Only those that are there already are switched.
    Ref<Dictionary<std::string, bool>> Toggles;
    // Of the experiments.
    Ref<Collection<std::string>> Flags;
    std::string AppVersion;
  };

  explicit UserFeatures(Ctx ctx) : _ctx(std::move(ctx)) {}

  // For who is signed in. Until there is an answer, all stays as it is for everybody. Nobody has to wait for that: this
  // ends with the first try.
  Task<> Load();

 private:
  // Answers whether the backend has.
  Task<bool> TryToLoad();
  void TakePart(const ExperimentsData& experiments);

  Ctx _ctx;
};

}  // namespace legacy
