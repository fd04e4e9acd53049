/*
 * Opens the SDL window and passes on what SDL tells about it to the modules of the game. Each call
 * of `HandleEvents` empties SDL's queue, and `Handle` sorts the events by their type; those it
 * doesn't name are dropped. Positions of mouse and fingers alike become parts of the window's
 * width and height before `WindowShape` turns them into places in the picture. SDL has to be
 * started by `Video` before a window can be created.
 */
#include "engine/host/Window.h"

#include <SDL.h>

#include "engine/base/Failure.h"
#include "engine/device/Machine.h"
#include "engine/draw/GraphicsContext.h"
#include "engine/draw/Screen.h"
#include "engine/draw/WindowShape.h"
#include "engine/host/Application.h"
#include "engine/input/Input.h"
#include "engine/input/Typing.h"

namespace engine {

using namespace std::literals;

namespace {

// The shape of the screens that the game is drawn for.
constexpr IntVec2 PhoneSize{375, 812};

// Nine tenths of the height that the desktop leaves free, in the proportions of the phone: 1000
// free gives 900 high and 900 * 375 / 812 = 415 wide. It multiplies before it divides, since 375 /
// 812 alone would be 0 in whole numbers.
IntVec2 FittingSize() {
  SDL_Rect free;
  if (SDL_GetDisplayUsableBounds(0, &free) != 0) return PhoneSize;
  int height = free.h * 9 / 10;
  return {height * PhoneSize.x / PhoneSize.y, height};
}

// Scancodes name the place of a key, not its letter, so W, A, S and D lie together on any keyboard
// layout.
constexpr std::pair<SDL_Scancode, Key> Keys[] = {
    {SDL_SCANCODE_W, Key::W},         {SDL_SCANCODE_A, Key::A},           {SDL_SCANCODE_S, Key::S},
    {SDL_SCANCODE_D, Key::D},         {SDL_SCANCODE_Q, Key::Q},           {SDL_SCANCODE_E, Key::E},
    {SDL_SCANCODE_UP, Key::Up},       {SDL_SCANCODE_DOWN, Key::Down},     {SDL_SCANCODE_LEFT, Key::Left},
    {SDL_SCANCODE_RIGHT, Key::Right}, {SDL_SCANCODE_ESCAPE, Key::Escape}, {SDL_SCANCODE_F1, Key::F1},
};

// Some keys are in both tables. While the player types, a press is looked up only in this one.
constexpr std::pair<SDL_Scancode, EditKey> EditKeys[] = {
    {SDL_SCANCODE_BACKSPACE, EditKey::Backspace}, {SDL_SCANCODE_DELETE, EditKey::Delete},
    {SDL_SCANCODE_LEFT, EditKey::Left},           {SDL_SCANCODE_RIGHT, EditKey::Right},
    {SDL_SCANCODE_HOME, EditKey::Home},           {SDL_SCANCODE_END, EditKey::End},
    {SDL_SCANCODE_RETURN, EditKey::Enter},        {SDL_SCANCODE_KP_ENTER, EditKey::Enter},
    {SDL_SCANCODE_ESCAPE, EditKey::Escape},
};

// Without any, SDL would complain a lot and then play where nobody can see it.
bool IsAnyDisplayNamed() {
  return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY") || std::getenv("SDL_VIDEODRIVER");
}

// Nothing for buttons that the game doesn't know.
std::optional<int> PointerOf(uint8_t mouseButton) {
  switch (mouseButton) {
    case SDL_BUTTON_LEFT: return 0;
    case SDL_BUTTON_RIGHT: return Pointer::SecondaryButton;
    case SDL_BUTTON_MIDDLE: return Pointer::MiddleButton;
    default: return {};
  }
}

}  // namespace

// The hints come before `SDL_Init`, which already heeds the one about signals.
Window::Video::Video() {
  // Ending on a signal is the program's business, and fingers are told as fingers alone.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  // A click that brings the window to the front is also meant for what it hits.
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  // Left open, or put away, it must not keep the screen from locking and the machine from sleeping.
  SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
  // The order matters, as the driver is known only after `SDL_Init`. The offscreen driver starts
  // without an error but shows nothing, so it counts as no display.
  if (!IsAnyDisplayNamed() || SDL_Init(SDL_INIT_VIDEO) != 0 || SDL_GetCurrentVideoDriver() == "offscreen"sv) {
    throw Failure("There is no display here. The game also plays without one: ./play --headless");
  }
}

Window::Video::~Video() { SDL_Quit(); }

void Window::Closing::operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }

Window::Window(std::optional<IntVec2> size) {
  IntVec2 wanted = size ? *size : FittingSize();
  GraphicsContext::PrepareWindow();
  _window.reset(SDL_CreateWindow("Town", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, wanted.x, wanted.y,
                                 SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
  if (!_window) throw GraphicsContext::Refusal();
}

void Window::HandleEvents() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) Handle(event);
}

void Window::Handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT: return The<Application>().Quit();
    case SDL_APP_LOWMEMORY: return The<Machine>().TellLowMemory();
    case SDL_WINDOWEVENT: return HandleWindow(event);
    case SDL_MOUSEMOTION:
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
    case SDL_MOUSEWHEEL: return HandleMouse(event);
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: return HandleFinger(event);
    case SDL_KEYDOWN:
    case SDL_KEYUP: return HandleKey(event);
    // SDL hands over finished text here, with layout, shift and accents applied, which is why
    // `EditKeys` has no letters.
    case SDL_TEXTINPUT: return The<Typing>().Write(event.text.text);
  }
}

void Window::HandleWindow(const SDL_Event& event) {
  auto& application = The<Application>();
  switch (event.window.event) {
    // Sent for each change of size, whether the player or the program caused it.
    case SDL_WINDOWEVENT_SIZE_CHANGED: return The<Screen>().SetSize(WindowShape::Of(*_window).Picture());
    case SDL_WINDOWEVENT_FOCUS_GAINED: return application.SetFocused(true);
    // Cancelled first, because the release of what is held down now may go to another window and
    // never arrive here.
    case SDL_WINDOWEVENT_FOCUS_LOST: The<Input>().Cancel(); return application.SetFocused(false);
    case SDL_WINDOWEVENT_MINIMIZED: return application.SetPaused(true);
    case SDL_WINDOWEVENT_RESTORED: return application.SetPaused(false);
  }
}

void Window::HandleMouse(const SDL_Event& event) {
  auto& input = The<Input>();
  // The mouse moves as pointer 0, whichever button is held.
  if (event.type == SDL_MOUSEMOTION) return input.Move(0, MousePosition(event.motion.x, event.motion.y));
  if (event.type == SDL_MOUSEWHEEL) return input.Turn({event.wheel.preciseX, event.wheel.preciseY});

  auto pointer = PointerOf(event.button.button);
  if (!pointer) return;
  if (event.type == SDL_MOUSEBUTTONDOWN) {
    input.Press(*pointer, MousePosition(event.button.x, event.button.y));
  } else {
    input.Release(*pointer);
  }
}

// A lifted finger first moves to its last position and is then released, so the release counts
// where the finger left the screen.
void Window::HandleFinger(const SDL_Event& event) {
  auto& input = The<Input>();
  int finger = NumberOf(event.tfinger.fingerId);
  Vec2 position = ToScreen({event.tfinger.x, event.tfinger.y});
  if (event.type == SDL_FINGERDOWN) return input.Press(finger, position);
  input.Move(finger, position);
  if (event.type != SDL_FINGERUP) return;
  input.Release(finger);
  // Emptied but not erased: the other fingers are numbered by their places in the list, which must
  // not shift.
  _fingers[size_t(finger)].reset();
}

// While the player types, presses don't reach `Input`, so writing a "w" doesn't also press
// `Key::W`. Releases still do, or a key that was held when typing began would stay down.
void Window::HandleKey(const SDL_Event& event) {
  if (event.type == SDL_KEYDOWN && The<Typing>().IsActive()) {
    for (auto [code, key] : EditKeys) {
      if (code == event.key.keysym.scancode) The<Typing>().Press(key);
    }
    return;
  }
  for (auto [code, key] : Keys) {
    if (code == event.key.keysym.scancode) The<Input>().SetDown(key, event.type == SDL_KEYDOWN);
  }
}

Vec2 Window::ToScreen(Vec2 part) const { return WindowShape::Of(*_window).ToPicture(part); }

// Half a pixel is added to aim at its middle: in a window 375 wide, x = 0 becomes 0.5 / 375 and x
// = 374 becomes 374.5 / 375. The size is asked in the units of mouse events, which on a dense
// display are not the pixels of the picture.
Vec2 Window::MousePosition(int x, int y) const {
  IntVec2 size;
  SDL_GetWindowSize(_window.get(), &size.x, &size.y);
  return ToScreen((Vec2(x, y) + 0.5f) / Vec2(size));
}

// Gives SDL's finger ids small numbers that last while the finger is down. A known finger keeps
// its place, a new one takes the first empty place, and the list grows only when there is none.
// With two fingers down as 0 and 1, lifting the first frees 0 for the next finger, while the
// second stays 1.
int Window::NumberOf(int64_t finger) {
  auto known = std::ranges::find(_fingers, finger);
  if (known == _fingers.end()) known = std::ranges::find(_fingers, std::optional<int64_t>());
  if (known == _fingers.end()) known = _fingers.insert(known, finger);
  *known = finger;
  return int(known - _fingers.begin());
}

}  // namespace engine
