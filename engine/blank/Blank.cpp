/*
 * Builds a view out of nothing but the fields that its component lists. `Filler` adds the
 * component, visits its fields and makes a child object for each empty scene reference it can
 * serve, whose own fields are then filled in the same way. The finished tree is stacked by counted
 * rows while it is still outside the scene. Going into the scene comes last, so that components
 * find their references set when they awake.
 */
#include "engine/blank/Blank.h"

#include "engine/assets/Theme.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/draw/Camera.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/text/Text.h"

namespace engine {

namespace {

// A kind of component for a reference to a base or an interface: the first that is one.
const ComponentType* FindTypeFor(const Target& target) {
  // An exact match wins. Otherwise one sample of each kind is made just to try the cast, so
  // constructors run here; the first name in the list that fits decides, and the sample is let go
  // at the end of the line.
  if (auto* exact = ComponentType::Find(*target.Info)) return exact;
  for (auto name : ComponentType::Names()) {
    auto* type = ComponentType::Find(name);
    if (target.Cast(Adopt(type->Make()).Get())) return type;
  }
  return nullptr;
}

// A card below what is written, and for fingers to touch.
void AddFace(SceneObject& object, std::string_view color) {
  auto face = object.AddComponent<Image>();
  face->SetCornerRadius(The<Theme>().Get<float>("RadiusSmall"));
  face->SetColor(The<Theme>().Get<Color>(color));
}

void Write(Text& text, const std::string& words) {
  text.SetText(words);
  text.SetColor(The<Theme>().Get<Color>("Ink"));
}

// Gives every empty reference of a view something to refer to.
class Filler final : public Fields {
 public:
  // Calls itself through `Fields`, `Visit` and `FindOrMake`, one level deeper for each reference.
  // A transform needs no adding, since the object was made with one.
  Ref<Component> Add(const ComponentType& type, SceneObject& object) {
    if (type.IsTransform) return &object.GetTransform();
    if (*type.Info == typeid(Text)) AddFace(object, "Paper");
    auto component = object.AddComponent(type);
    // Must be there before the fields are visited: `FindOrMake` hangs new objects below the last
    // entry and looks through all entries for a way back.
    _making.push_back(component.Get());
    component->Fields(*this);
    _making.pop_back();
    // Only now are the references filled, so a component that passes them on from here has
    // something to pass.
    component->OnFieldsSet();
    return component;
  }

 private:
  void Visit(std::string_view name, void* field, const FieldType& type, FieldOption) override {
    type.VisitReferences(field, [this, name](void* reference, const ReferenceType& type) {
      // What the component has set by itself stays. An empty list holds no references and remains
      // empty.
      if (type.Get(reference) || !type.IsKnown()) return;
      auto& target = type.GetTarget();
      if (target.IsOfScene) type.Set(reference, FindOrMake(target, name));
      if (target.Make) type.Set(reference, target.Make(Json::object()).Get());
    });
  }

  Object* FindOrMake(const Target& target, std::string_view name) {
    // An existing main camera is shared; without one, a camera is made like anything else.
    if (*target.Info == typeid(Camera) && Camera::Main()) return Camera::Main().Get();

    // For a plain object the transform stands in as the kind: `Add` then returns at once, and the
    // object stays bare.
    auto* type = *target.Info == typeid(SceneObject) ? &ComponentTypeOf<RectTransform> : FindTypeFor(target);
    if (!type) return nullptr;
    // What refers back to something above it gets that. What refers to its own kind would go on for ever.
    auto above = std::ranges::find(_making, type, [](auto* component) { return &component->Type(); });
    // While a shop's offer is being filled, `_making` is {shop, offer}. A reference to a shop gets
    // that shop, and one to an offer stays empty because the offer is the last entry. So no kind
    // is in the list twice, which also ends longer circles.
    if (above != _making.end()) return *above == _making.back() ? nullptr : *above;

    auto object = New<SceneObject>(std::string(name), ComponentTypeOf<RectTransform>);
    object->GetTransform().SetParent(&_making.back()->GetTransform(), Transform::Keep::LocalPlace);
    Add(*type, *object);
    // The reference may be to a base or an interface, so the object is asked for the part that
    // fits it.
    return object->FindPart(target);
  }

  std::vector<Component*> _making;
};

bool IsForCanvas(Transform& view) {
  bool isForCanvas = false;
  ForEachBelow(view, [&](SceneObject& object) {
    isForCanvas |= object.GetComponent<Graphic>() || object.GetComponent<IPointerClickHandler>() ||
                   object.GetComponent<IDragHandler>() || object.GetComponent<ILayoutController>();
  });
  return isForCanvas;
}

// An object without children counts as one row, any other as the sum of its children: two leaves
// in a group and one beside it make three. The result is never 0, so `Stack` can divide by it.
int CountRows(const Transform& part) {
  int rows = 0;
  for (int i = 0; i < part.ChildCount(); ++i) rows += CountRows(part.Child(i));
  return std::max(rows, 1);
}

// Puts the parts of a view below each other, each as high as what is in it asks for.
void Stack(Transform& view, int rowsInView) {
  // Anchors count upwards from the bottom, so filling starts at 1. With 12 rows in the view, a
  // first part of 2 rows reaches from 1 down to 10/12. Within that part its own 2 rows share the
  // full height.
  constexpr float Gap = 4;
  float top = 1;
  for (int i = 0; i < view.ChildCount(); ++i) {
    auto& part = RectOf(view.Child(i));
    int rows = CountRows(part);
    float bottom = top - float(rows) / float(rowsInView);
    part.SetAnchors({0, bottom}, {1, top});
    part.SetOffsets(Vec2(Gap), Vec2(-Gap));
    Stack(part, rows);
    top = bottom;
  }
}

// Writes names where there are no other words yet.
void Label(SceneObject& object) {
  if (auto text = object.GetComponent<Text>()) return Write(*text, object.Name());
  if (!object.GetComponent<IPointerClickHandler>() || object.GetComponent<Graphic>()) return;

  // Something to click that draws nothing gets a face to be seen by.
  AddFace(object, "Quiet");
  auto label = New<SceneObject>(object.Name(), ComponentTypeOf<RectTransform>);
  label->GetTransform().SetParent(&object.GetTransform(), Transform::Keep::LocalPlace);
  RectOf(*label).FillParent();
  // Its words are still missing here. `ForEachBelow` has to reach this new child after its parent;
  // then the first line of `Label` writes the name that both share.
  label->AddComponent<Text>();
}

}  // namespace

Ref<Component> MakeBlank(const ComponentType& type, Transform* parent) {
  constexpr int RowsOnScreen = 12;

  auto object = New<SceneObject>(ShortTypeName(*type.Info), ComponentTypeOf<RectTransform>);
  auto view = Filler().Add(type, *object);
  auto& place = RectOf(*object);
  // A small view is measured against 12 rows and leaves the rest empty below, instead of blowing
  // up a single button to the whole screen. Anchors are parts of the parent, so the parent needn't
  // be known yet.
  Stack(place, std::max(CountRows(place), RowsOnScreen));
  if (!IsForCanvas(place)) {
    PutIntoScene(object, parent);
    return view;
  }

  place.FillParent();
  ForEachBelow(place, Label);
  if (!parent) {
    auto canvas = New<SceneObject>("Canvas", ComponentTypeOf<RectTransform>);
    canvas->AddComponent<Canvas>();
    PutIntoScene(canvas);
    parent = &canvas->GetTransform();
  }
  PutIntoScene(object, parent);
  return view;
}

}  // namespace engine
