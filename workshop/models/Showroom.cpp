/*
 * Puts one model into a scene on a headless graphics context and takes stills and clips of it.
 * Show has to come first, since Turn, Frame, Preview and Clip work on the model that it keeps.
 * Wait lets time pass by stepping the frame loop. Dusk is set in global values, so it stays until
 * SetDusk is called again.
 */
#include "workshop/models/Showroom.h"

#include "engine/assets/ObjectReader.h"
#include "engine/draw/PropertyValues.h"
#include "engine/frame/FrameLoop.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/Photograph.h"
#include "engine/scene/Instantiate.h"
#include "engine/video/VideoWriter.h"
#include "workshop/models/Template.h"

namespace workshop {

using namespace engine;

namespace {

constexpr int ClipSize = 480, ClipRate = 24, ClipSeconds = 4;
// The shop's cards zoom in on a clip by half.
constexpr float ClipMargin = 0.32f;

// The workshop has only the engine's components; the game's are those with a dot in their names.
Json WithEngineOnly(const Json& object) {
  Json kept = Json::object();
  for (auto& [key, value] : object.items()) {
    if (key == "children") {
      for (auto& child : value) kept[key].push_back(WithEngineOnly(child));
    } else if (key != "template" && key.find('.') == key.npos) {
      kept[key] = value;
    }
  }
  return kept;
}

}  // namespace

Color AtDusk(Color color, float dusk) {
  constexpr Color DuskLight{0x76 / 255.0f, 0x74 / 255.0f, 0xBE / 255.0f, 1};
  return color * Mix(Color(), DuskLight, dusk);
}

Showroom::Showroom() : _graphics(GraphicsContext::Headless({16, 16})) {}

Showroom::~Showroom() {
  if (_model) _model->SetActive(false);
}

void Showroom::Show(const Toy& toy, ModelData model) {
  Json data = WithEngineOnly(TemplateOf(toy));
  // SetModel below hands the baked data over directly, so the key that TemplateOf wrote isn't
  // needed.
  data["ModelRenderer"].erase("Model");
  // Read first, as `model` is moved from below.
  _turns = model.Turns;
  _model = ObjectReader(toy.Key).ReadOne(data);
  _model->GetComponent<ModelRenderer>()->SetModel(New<Model>(std::move(model)));
  PutIntoScene(_model);
}

void Showroom::Turn(float degrees) { _model->GetTransform().SetLocalAngles({0, degrees, 0}); }

void Showroom::SetDusk(float dusk) {
  The<GlobalValues>().SetColor("_AmbientLight", AtDusk(Color(), dusk));
  The<GlobalValues>().SetFloat("_NightMultiplier", dusk);
}

void Showroom::Wait(float seconds) {
  // At least one step, so 0.01 seconds, which round to 0 frames, still pass and nothing is divided
  // by zero.
  int frames = std::max(int(std::round(seconds * ClipRate)), 1);
  for (int frame = 0; frame < frames; ++frame) {
    // What nobody looks at stands still.
    if (frames > 1) Photograph(Frame(ClipMargin), {8, 8});
    The<FrameLoop>().Step(seconds / frames);
  }
}

Rect Showroom::Frame(float margin) const { return FramedArea(SeenArea(*_model), {1, 1}, margin); }

Picture Showroom::Preview(int size) const { return Photograph(Frame(0.04f), IntVec2(size)); }

std::string Showroom::Clip(Color background) {
  constexpr int Count = ClipRate * ClipSeconds;
  Rect area = Frame(ClipMargin);
  VideoWriter clip(IntVec2(ClipSize), ClipRate);
  // Lets movements and particles get going for 96 frames before the first picture.
  Wait(ClipSeconds);
  for (int picture = 0; picture < Count; ++picture) {
    float way = float(picture) / Count;
    if (_turns) Turn(360 * way);
    // Dusk is at its full 0.8 from 0.45 to 0.65 of the way, and it is day up to 0.2 and from 0.9,
    // so the end meets the start.
    if (!_turns) SetDusk(0.8f * (1 - glm::smoothstep(0.1f, 0.35f, std::abs(way - 0.55f))));
    clip.Add(Photograph(area, IntVec2(ClipSize), {.Background = background}));
    Wait(1.0f / ClipRate);
  }
  return clip.Finish();
}

}  // namespace workshop
