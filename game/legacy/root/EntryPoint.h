#pragma once

#include "engine/scene/Component.h"

namespace legacy {

class ContentMap;
class GameEntity;
class UiContentMap;

// Where the older town begins: it runs for as long as this is enabled.
class EntryPoint final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void OnAwake() override;
  void OnEnable() override;
  void OnDisable() override { Dispose(); }

 private:
  void Dispose();

  Ref<ContentMap> _contentMap;
  Ref<UiContentMap> _uiContentMap;
  Ref<GameEntity> _game;
};

}  // namespace legacy
