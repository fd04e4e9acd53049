#pragma once

#include "engine/animation/Animator.h"
#include "engine/canvas/RectTransform.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/merge/orders/customers/CustomersView.h"

namespace engine {
class Camera;
}
namespace content {
class KeyedAssetLoader;
}

namespace minigames::merge {

// People of the town who stand below the cards of their orders. They come and go by themselves, follow their cards, and
// are glad when they get what they want.
class CustomersLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<CustomersView> View;
    Ref<engine::Camera> Camera;
  };

  explicit CustomersLogic(Ctx ctx);

  // Who is there already needn't come walking.
  void Add(const std::string& name, const Ref<RectTransform>& card, bool isThere);
  void Cheer(const Ref<RectTransform>& card);
  // The last joy, before they leave.
  void Thank(const Ref<RectTransform>& card);

  // The place in the world that is seen at these pixels, as far away as the customers are.
  Vec3 PlaceBehind(Vec2 screenPos) const;

 private:
  struct Customer {
    Ref<RectTransform> Card;
    Ref<engine::Transform> Figure;
    Ref<engine::Animator> Animator;
    // Along the path, how far behind those who stand there, and where they look.
    float Place = 0, Behind = 0, Angle = 0;
    // What they do, by the animator's name for it.
    const char* Deed = "";
    double CheersUntil = 0;
    bool IsLeaving = false;
  };

  Task<> LoadFigure(std::string name, std::shared_ptr<Customer> customer);
  std::shared_ptr<Customer> Find(const Ref<RectTransform>& card) const;
  void Move();
  // Answers whether they can still be seen.
  bool Move(Customer& customer, float seconds) const;
  float PlaceAt(float screenX) const;
  float PlaceBelow(const RectTransform& card) const;
  // Nobody is seen so far from the middle.
  float PlaceBeyondPicture() const;
  void OnDispose() override;

  Ctx _ctx;
  Ref<content::KeyedAssetLoader> _figures;
  std::vector<std::shared_ptr<Customer>> _customers;
};

}  // namespace minigames::merge
