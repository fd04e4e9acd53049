#pragma once

#include "engine/scene/SceneObject.h"

namespace town::map {

// A group of objects that come and go together.
class ObjectsState final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void SetActive(bool active);

 private:
  // For whoever reads the template.
  std::string _id;
  std::vector<Ref<SceneObject>> _objects;
};

// Shows one of several groups. An object may belong to more than one.
class ObjectsStateSwitch final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  int Index() const { return _index; }
  // An index beyond either end means that end.
  void SetState(int index);
  void SetNextState();

 private:
  std::vector<Ref<ObjectsState>> _states;
  int _index = 0;
};

}  // namespace town::map
