#include "engine/draw/GraphicsContext.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>
#include <SDL.h>
#include <dlfcn.h>
#include <link.h>

#include "engine/base/Failure.h"
#include "engine/draw/Device.h"
#include "engine/draw/Framebuffer.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Stage.h"
#include "engine/draw/WindowShape.h"

namespace engine {

namespace {

// Draws into the window through SDL.
class WindowContext final : public GraphicsContext {
 public:
  explicit WindowContext(SDL_Window& window) : _window(window), _context(SDL_GL_CreateContext(&window)) {
    if (!_context) throw Refusal();
    SDL_GL_SetSwapInterval(1);
    The<Screen>().SetSize(WindowShape::Of(window).Picture());
    Open();
  }
  ~WindowContext() override {
    Close();
    SDL_GL_DeleteContext(_context);
  }

  void Present() override {
    auto shape = WindowShape::Of(_window);
    The<Stage>().Frame().GetFramebuffer().CopyToWindow(shape.Picture(), shape.Margin());
    SDL_GL_SwapWindow(&_window);
  }

 private:
  SDL_Window& _window;
  SDL_GLContext _context;
};

// Else the processor's driver would hand all on to a card, as it does on Windows' Linux, or give way to one that the
// player prefers. Softpipe is the processor, too, and can as little as a simple card.
void KeepToProcessor() {
  const char* preferred = std::getenv("GALLIUM_DRIVER");
  if (!preferred || std::string_view(preferred) != "softpipe") setenv("GALLIUM_DRIVER", "llvmpipe", true);
  unsetenv("MESA_LOADER_DRIVER_OVERRIDE");
  unsetenv("__EGL_VENDOR_LIBRARY_FILENAMES");
}

// The processor, as a graphics card that every machine has. Nothing without its driver.
EGLDeviceEXT FindProcessor() {
  KeepToProcessor();
  auto findAll = reinterpret_cast<PFNEGLQUERYDEVICESEXTPROC>(eglGetProcAddress("eglQueryDevicesEXT"));
  auto describe = reinterpret_cast<PFNEGLQUERYDEVICESTRINGEXTPROC>(eglGetProcAddress("eglQueryDeviceStringEXT"));
  std::array<EGLDeviceEXT, 64> devices;
  EGLint count = 0;
  if (!findAll || !describe || !findAll(devices.size(), devices.data(), &count)) return EGL_NO_DEVICE_EXT;
  for (auto device : std::span(devices).first(size_t(count))) {
    const char* abilities = describe(device, EGL_EXTENSIONS);
    if (abilities && std::string_view(abilities).contains("EGL_MESA_device_software")) return device;
  }
  return EGL_NO_DEVICE_EXT;
}

// Always the processor's: cards differ in how they draw, and not every driver stands the workshop's forks.
EGLDisplay StartDriver() {
  static const EGLDeviceEXT processor = FindProcessor();
  auto display = processor ? eglGetPlatformDisplay(EGL_PLATFORM_DEVICE_EXT, processor, nullptr) : EGL_NO_DISPLAY;
  return eglInitialize(display, nullptr, nullptr) ? display : EGL_NO_DISPLAY;
}

std::set<std::string> LoadedLibraries() {
  std::set<std::string> libraries;
  auto add = [](dl_phdr_info* library, size_t, void* known) {
    static_cast<std::set<std::string>*>(known)->insert(library->dlpi_name);
    return 0;
  };
  dl_iterate_phdr(add, &libraries);
  return libraries;
}

// Draws into memory, with no display: the finished frame stays in its texture.
class HeadlessContext final : public GraphicsContext {
 public:
  HeadlessContext() : _display(StartDriver()) {
    Check(_display != EGL_NO_DISPLAY);
    Check(eglBindAPI(EGL_OPENGL_ES_API));
    const EGLint wishes[] = {EGL_RENDERABLE_TYPE, EGL_OPENGL_ES3_BIT, EGL_SURFACE_TYPE, 0, EGL_NONE};
    EGLConfig config;
    EGLint count = 0;
    Check(eglChooseConfig(_display, wishes, &config, 1, &count) && count > 0);
    const EGLint version[] = {EGL_CONTEXT_MAJOR_VERSION, 3, EGL_NONE};
    _context = eglCreateContext(_display, config, EGL_NO_CONTEXT, version);
    Check(eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, _context));
    Open();
  }
  ~HeadlessContext() override {
    Close();
    eglMakeCurrent(_display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    eglDestroyContext(_display, _context);
  }

  void Present() override { glFinish(); }

 private:
  static void Check(bool isGood) {
    if (!isGood)
      throw Failure(fmt::format("Drawing without a display is impossible here (EGL error {:#x})", eglGetError()));
  }

  EGLDisplay _display;
  EGLContext _context;
};

}  // namespace

GraphicsContext::~GraphicsContext() = default;

void GraphicsContext::Open() {
  _device = std::make_unique<Device>();
  // Drawing starts with the next frame, whether something is shown already or not.
  The<Stage>();
}

void GraphicsContext::Close() { _device = nullptr; }

void GraphicsContext::PrepareWindow() {
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
}

Failure GraphicsContext::Refusal() {
  constexpr auto Advice = "Perhaps the processor can, more slowly: LIBGL_ALWAYS_SOFTWARE=1 ./play";
  return Failure(fmt::format("The graphics card can't draw the game: {}. {}", SDL_GetError(), Advice));
}

std::unique_ptr<GraphicsContext> GraphicsContext::ForWindow(SDL_Window& window) {
  return std::make_unique<WindowContext>(window);
}

std::unique_ptr<GraphicsContext> GraphicsContext::Headless(IntVec2 size) {
  The<Screen>().SetSize(size);
  return std::make_unique<HeadlessContext>();
}

void GraphicsContext::LoadForHeadless() {
  auto before = LoadedLibraries();
  auto display = StartDriver();
  // Without this, they would go with the driver's end.
  for (auto& library : LoadedLibraries()) {
    if (!before.contains(library)) dlopen(library.c_str(), RTLD_LAZY | RTLD_NODELETE);
  }
  if (display != EGL_NO_DISPLAY) eglTerminate(display);
}

Picture GraphicsContext::ReadPicture() const { return The<Stage>().Frame().Read(); }

}  // namespace engine
