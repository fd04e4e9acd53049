/*
 * Keeps what all drawing shares on the graphics card: texture pages, the white texture and buffers
 * for smooth edges. The one living device is found through a static pointer, and its life token
 * tells card objects whether their names can still be given back.
 */
#include "engine/draw/Device.h"

#include "engine/draw/Framebuffer.h"
#include "engine/draw/Quality.h"
#include "engine/draw/Screen.h"
#include "engine/draw/TexturePage.h"

namespace engine {

namespace {

// There is one graphics context, as there is one window.
Device* current = nullptr;

bool IsSoftwareRenderer() {
  std::string_view name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  return name.contains("llvmpipe") || name.contains("softpipe");
}

}  // namespace

// Without a device this is an empty pointer, which counts as expired, so card objects made then
// delete nothing.
std::weak_ptr<void> GraphicsLife() { return current ? current->_life : nullptr; }

Device* Device::Current() { return current; }

Device::Device() : _life(std::make_shared<int>()), _isSoftware(IsSoftwareRenderer()) {
  // Set before the white texture is made, so that whatever asks for the device or its life
  // meanwhile finds it.
  current = this;
  glGetIntegerv(GL_MAX_ARRAY_TEXTURE_LAYERS, &_mostLayers);
  glGetIntegerv(GL_MAX_SAMPLES, &_mostSamples);
  _white = New<Texture>(Picture({1, 1}, {255, 255, 255, 255}));
}

// The fields go after this body, and _life last of them as it is declared first, so the buffers
// held here can still give back their names.
Device::~Device() { current = nullptr; }

Ref<TexturePage> Device::PageFor(IntVec2 size, const TextureOptions& options) {
  std::erase_if(_pages, [](auto& page) { return page->IsUnused(); });
  for (auto& page : _pages) {
    if (page->Holds(size, options) && page->HasRoom()) return page;
  }
  return _pages.emplace_back(New<TexturePage>(size, options));
}

// If 8 are asked for and the card has 4, it is 4; a card that reports 0 still gives 1.
int Device::Samples() const { return std::max(1, std::min(The<Quality>().Pipeline()->Samples, _mostSamples)); }

bool Device::IsSparing() const {
  // What has fewer lines is no game, but the workshop, which takes pictures for keeps.
  constexpr int FewestLines = 240, LinesOfUsualMonitor = 1080;
  int lines = The<Screen>().Height();
  return _isSoftware && lines >= FewestLines && lines <= LinesOfUsualMonitor;
}

void Device::StartFilling() const {
  if (_isSoftware) glFlush();
}

const Framebuffer& Device::SmoothBuffer(IntVec2 size, int samples) {
  auto fits = [&](auto& buffer) { return buffer->Size() == size && buffer->Samples() == samples; };
  auto found = std::ranges::find_if(_smoothBuffers, fits);
  if (found != _smoothBuffers.end()) return **found;
  constexpr size_t MostBuffers = 3;
  // The one made first goes, however recently it was used. A returned reference therefore holds
  // only until a call that needs a new buffer.
  if (_smoothBuffers.size() == MostBuffers) _smoothBuffers.erase(_smoothBuffers.begin());
  return *_smoothBuffers.emplace_back(std::make_unique<Framebuffer>(size, samples));
}

}  // namespace engine
