/*
 * Keeps lists of prepared answers and hands them out by a request's name or kind. The static
 * methods reach the one serving instance through a module. On waking, requests take in their files
 * and are entered in a dictionary by key; `GetResponse` finds a request, and `Next` picks its
 * answer and moves it on. Calls by kind go over the list of requests instead, so they also reach
 * one that was added but not yet entered.
 */
#include "game/tools/backend/FakeBackend.h"

#include "engine/assets/TextAsset.h"
#include "engine/scene/Register.h"
#include "game/core/ext/CommonUtils.h"
#include "game/tools/backend/JsonBranch.h"

namespace tools {

COMPONENT(FakeBackend)
RECORD(FakeBackend::FakeRequest)

namespace {

using ApiType = FakeBackend::ApiType;

struct ServingBackend final : Module {
  Ref<FakeBackend> Instance;
  bool IsActive = false;

  // Only the instance is let go; the flag stays until the next one that serves sets it.
  void OnGameEnds() override { Instance = nullptr; }
};

// The kinds without a name of their own stand for all requests that nobody else answers.
std::optional<std::string> KeyOf(const FakeBackend::FakeRequest& request) {
  switch (request.Type) {
    case ApiType::ApiTovnik:
    case ApiType::ApiCompleteMission:
    case ApiType::ApiDestroyVehicle:
    case ApiType::ApiStart:
    case ApiType::ApiLevelUpInfo: return std::string(NameOf(request.Type));
    case ApiType::Custom: return request.CustomTypeName;
    // ApiPlaceBuilding, for one, has no key: asked for by name, it gets what the request for all
    // others answers.
    default: return {};
  }
}

std::string& AnswerOf(FakeBackend::FakeRequest& request, std::optional<int> index) {
  // Throws when there is no such answer. A negative index turns into a huge one and throws too.
  return request.Responses.at(size_t(index.value_or(request.Id)));
}

void Change(std::string& answer, const std::string& fragment, void (JsonBranch::*change)()) {
  Json document = ParseWireJson(answer);
  // The branch points into `document`, so it is this very object that changes. The answer is
  // written last and stays as it was if anything before throws.
  JsonBranch branch(document, ParseWireJson(fragment));
  (branch.*change)();
  answer = document.dump(2);
}

}  // namespace

void FakeBackend::FakeRequestBlocker::Fields(engine::Fields& f) {
  f("RequestId", RequestId);
  f("BlockerType", BlockerType);
  f("BlockerId", BlockerId);
  f("Passed", Passed);
}

void FakeBackend::FakeRequest::Fields(engine::Fields& f) {
  f("Id", Id);
  f("Type", Type);
  f("CustomTypeName", CustomTypeName);
  f("Responses", Responses);
  f("Blockers", Blockers);
  f("TextAssets", TextAssets);
}

void FakeBackend::FakeRequest::Init() {
  // Waking again must not add the same files twice. Their texts come after the answers that are
  // there already.
  if (std::exchange(_isInitialized, true)) return;
  for (auto& asset : TextAssets) Add(*asset);
}

void FakeBackend::FakeRequest::Add(const TextAsset& answer) { Responses.push_back(answer.Text()); }

Ref<FakeBackend> FakeBackend::Instance() { return The<ServingBackend>().Instance; }

bool FakeBackend::IsActive() { return The<ServingBackend>().IsActive; }

void FakeBackend::SetIsActive(bool isActive) {
  // The flag is kept here as well, so it can be set and read while nobody serves. `GetResponse`
  // doesn't look at it.
  The<ServingBackend>().IsActive = isActive;
  if (auto instance = Instance()) instance->_isActive = isActive;
}

std::string FakeBackend::GetHierarchy() {
  auto instance = Instance();
  return instance ? core::CommonUtils::GetObjectHierarchy(instance->Owner()) : "NULL";
}

std::optional<std::string> FakeBackend::GetResponse(const std::string& request) {
  auto instance = Instance();
  if (!instance) return {};
  auto named = instance->_requestsDictionary.find(request);
  // A name that isn't in the dictionary falls to the request without a key, if there is one.
  auto answering = named == instance->_requestsDictionary.end() ? instance->_anyRequest : named->second;
  if (!answering) return {};
  return instance->Next(*answering);
}

std::optional<std::string> FakeBackend::GetResponse(ApiType type) {
  auto instance = Instance();
  if (!instance) return {};
  // Takes the first of exactly this kind. Here no other request steps in.
  auto request = std::ranges::find(instance->_requests, type, [](auto& one) { return one->Type; });
  if (request == instance->_requests.end()) return {};
  return instance->Next(**request);
}

void FakeBackend::ForEach(ApiType type, const std::function<void(FakeRequest&)>& act) {
  auto instance = Instance();
  if (!instance) return;
  for (auto& request : instance->_requests) {
    if (request->Type == type) act(*request);
  }
}

void FakeBackend::SetId(ApiType type, int index) {
  // The index isn't checked here. Beyond the answers it makes `Next` hand out an empty text.
  ForEach(type, [&](FakeRequest& request) { request.Id = index; });
}

void FakeBackend::SetResponse(ApiType type, const std::string& answer, std::optional<int> index) {
  // Replaces an answer that exists. With three answers, index 3 throws and adds nothing.
  ForEach(type, [&](FakeRequest& request) { AnswerOf(request, index) = answer; });
}

void FakeBackend::InjectResponse(ApiType type, const std::string& fragment, std::optional<int> index) {
  ForEach(type, [&](FakeRequest& request) { Change(AnswerOf(request, index), fragment, &JsonBranch::Inject); });
}

void FakeBackend::EjectResponse(ApiType type, const std::string& fragment, std::optional<int> index) {
  ForEach(type, [&](FakeRequest& request) { Change(AnswerOf(request, index), fragment, &JsonBranch::Eject); });
}

void FakeBackend::Fields(engine::Fields& f) {
  f("IsActive", _isActive);
  f("AutoIncrement", _autoIncrement);
  f("Loop", _loop);
  f("DoNotInit", _doNotInit);
  f("PrimaryInstance", _primaryInstance);
  f("Requests", _requests);
}

void FakeBackend::OnAwake() {
  auto& serving = The<ServingBackend>();
  // A primary one takes over from whoever serves, so of several primary ones the last to wake
  // stays.
  if (!serving.Instance || _primaryInstance) serving.Instance = this;
  // Without this step names find nothing until `InvalidateDictionary` is called from elsewhere.
  if (!_doNotInit) {
    for (auto& request : _requests) request->Init();
    InvalidateDictionary();
  }
  // One that doesn't serve must not change the flag for the one that does. The instance has to be
  // chosen before this.
  if (serving.Instance.Get() == this) SetIsActive(_isActive);
}

void FakeBackend::InvalidateDictionary() {
  _requestsDictionary.clear();
  _anyRequest = nullptr;
  for (auto& request : _requests) {
    auto key = KeyOf(*request);
    if (!key) {
      // Of several without a key the last one counts, whereas of several with the same key the
      // first does.
      _anyRequest = request;
    } else if (!_requestsDictionary.emplace(*key, request).second) {
      Log::Error("Two prepared requests are asked for as {}; the first one answers", *key);
    } else {
      // `Next` compares blockers with this name, so requests of a named kind need it as well.
      request->CustomTypeName = *key;
    }
  }
}

std::string FakeBackend::Next(FakeRequest& request) {
  int served = request.Id, count = int(request.Responses.size());
  // Also covers a request without answers, which would otherwise divide by zero below.
  if (served < 0 || served >= count) return {};
  // Handing out answer 0 of ApiStart releases all blockers that name ApiStart and 0. This comes
  // before the request's own check, so one that waits for itself is free at once. Nothing here
  // holds a released blocker again, not even in a second round with `_loop`.
  for (auto& [key, other] : _requestsDictionary) {
    for (auto& blocker : other->Blockers) {
      if (blocker.BlockerType == request.CustomTypeName && blocker.BlockerId == served) blocker.Passed = true;
    }
  }
  // One that stands for all others holds nothing back.
  auto holds = [&](auto& blocker) { return blocker.RequestId == served && !blocker.Passed; };
  bool isHeld = KeyOf(request) && std::ranges::any_of(request.Blockers, holds);
  // A held request keeps its place and repeats its answer. After the last of three, `_loop` leads
  // to (2 + 1) % 3 = 0, and without it min(3, 2) = 2 stays.
  if (!isHeld && _autoIncrement) request.Id = _loop ? (served + 1) % count : std::min(served + 1, count - 1);
  // `Id` may have moved on by now, so the answer is taken by the number from before.
  return request.Responses[size_t(served)];
}

}  // namespace tools
