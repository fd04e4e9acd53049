#pragma once

#include "engine/scene/Component.h"

namespace engine {
class TextAsset;
}

namespace tools {

// Hands out prepared answers in place of a backend, one after the other, while its scene is there. There is one for
// everybody: the first that wakes, or one that says so itself.
//
// Nobody in the game asks it; for a whole backend with rules there is the stand-in.
class FakeBackend final : public Component {
 public:
  enum class ApiType {
    Any,
    ApiTovnik,
    ApiCompleteMission,
    ApiDestroyVehicle,
    ApiGetGlintraPoints,
    ApiPlaceBuilding,
    ApiPlaceCharacter,
    ApiPlaceVehicle,
    ApiSetCardState,
    ApiSetLootState,
    ApiStart,
    ApiLevelUpInfo,
    Custom,
  };
  BOOST_DESCRIBE_NESTED_ENUM(ApiType, Any, ApiTovnik, ApiCompleteMission, ApiDestroyVehicle, ApiGetGlintraPoints,
                             ApiPlaceBuilding, ApiPlaceCharacter, ApiPlaceVehicle, ApiSetCardState, ApiSetLootState,
                             ApiStart, ApiLevelUpInfo, Custom)

  // Holds one answer back until another request has handed out one of its own.
  struct FakeRequestBlocker {
    void Fields(engine::Fields& f);

    int RequestId = 0;
    std::string BlockerType;
    int BlockerId = 0;
    bool Passed = false;
  };

  struct FakeRequest final : Object {
    void Fields(engine::Fields& f);

    // Adds the answers that lie in files, once.
    void Init();
    void Add(const TextAsset& answer);

    // The answer that comes next.
    int Id = 0;
    ApiType Type = ApiType::Custom;
    // What a request of another kind is asked for by. All others are told it by their kind.
    std::string CustomTypeName;
    std::vector<std::string> Responses;
    std::vector<FakeRequestBlocker> Blockers;
    std::vector<Ref<TextAsset>> TextAssets;

   private:
    bool _isInitialized = false;
  };

  static Ref<FakeBackend> Instance();
  static bool IsActive();
  static void SetIsActive(bool isActive);
  // Where it is in its scene: "Page.Backend".
  static std::string GetHierarchy();

  // Nothing when nobody has an answer for this request, and an empty text when all of them were handed out.
  static std::optional<std::string> GetResponse(const std::string& request);
  static std::optional<std::string> GetResponse(ApiType type);

  // These change all requests of a kind. The index is that of the next answer, unless it is told.
  static void SetId(ApiType type, int index);
  static void SetResponse(ApiType type, const std::string& answer, std::optional<int> index = {});
  // Puts a piece of JSON into an answer, or takes out of it the element that has this piece. It is one branch that
  // leads to its place: {"user": {"level": 7}}. Throws, and changes nothing, when it would be the whole answer.
  static void InjectResponse(ApiType type, const std::string& fragment, std::optional<int> index = {});
  static void EjectResponse(ApiType type, const std::string& fragment, std::optional<int> index = {});

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override { SetIsActive(_isActive); }
  void OnDisable() override { SetIsActive(false); }

  void AddRequest(Ref<FakeRequest> request) { _requests.push_back(std::move(request)); }
  // Finds the requests anew by which they are asked for.
  void InvalidateDictionary();
  std::string Next(FakeRequest& request);

 private:
  static void ForEach(ApiType type, const std::function<void(FakeRequest&)>& act);

  bool _isActive = false;
  bool _autoIncrement = true;
  bool _loop = false;
  bool _doNotInit = false;
  bool _primaryInstance = false;
  std::vector<Ref<FakeRequest>> _requests;
  std::map<std::string, Ref<FakeRequest>> _requestsDictionary;
  Ref<FakeRequest> _anyRequest;
};

}  // namespace tools
