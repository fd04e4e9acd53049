/*
 * Looks up a service and spreads its name, sign, colours and pictures over the parts that a menu
 * has listed.
 */
#include "game/legacy/partners/looks/ServiceLookView.h"

#include "engine/canvas/Image.h"
#include "engine/draw/Material.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/legacy/partners/looks/ServiceLook.h"

namespace legacy {

COMPONENT(ServiceLookView)

namespace {

constexpr Color Grey{0.5f, 0.5f, 0.5f}, PaleGrey{0.9f, 0.9f, 0.9f}, Dark{0.16f, 0.19f, 0.32f};
constexpr float EdgeDarkness = 0.25f;

void SetColor(const std::vector<Ref<Graphic>>& graphics, Color color) {
  for (auto& graphic : graphics) graphic->SetColor(color);
}

// Without a picture, an image would be a white card.
void ShowPicture(const Ref<Image>& image, const Ref<Sprite>& sprite) {
  image->SetSprite(sprite);
  image->SetAlpha(sprite ? 1 : 0);
}

}  // namespace

void ServiceLookView::Fields(engine::Fields& f) {
  f("Sign", _sign);
  f("Name", _name);
  f("Pictures", _pictures);
  f("Tinted", _tinted);
  f("Grounds", _grounds);
  f("Edges", _edges);
  f("Fading", _fading);
  f("Sepia", _sepia);
}

void ServiceLookView::Show(std::string_view service, bool isLocked) {
  auto look = ServiceLook::Find(service).value_or(ServiceLook{.Tint = Grey, .Ground = PaleGrey});
  if (_sign) ShowPicture(_sign, look.Sign);
  if (_name) _name->SetText(look.Name);
  for (size_t i = 0; i < _pictures.size(); ++i) {
    // Images beyond the last picture get none and turn transparent: with three images and two
    // pictures, the third has an alpha of 0. Surplus pictures are left out.
    ShowPicture(_pictures[i], i < look.Pictures.size() ? look.Pictures[i] : nullptr);
  }
  SetColor(_tinted, look.Tint);
  SetColor(_grounds, look.Ground);
  SetColor(_edges, Mix(look.Tint, Dark, EdgeDarkness));
  // Setting no material matters too, as it takes the sepia off again once a service is open.
  for (auto& image : _fading) image->SetMaterial(isLocked ? _sepia : nullptr);
}

}  // namespace legacy
