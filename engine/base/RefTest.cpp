/*
 * Checks counted references through an interface that isn't an object itself, on an empty
 * reference and on destroyed objects. Each animal raises a counter when made and lowers it when
 * deleted, which shows whether it still lives. The counter must outlive the references.
 */
#include "engine/base/Ref.h"

#include "engine/base/Failure.h"

namespace engine {

namespace {

struct ISpeaker {
  virtual ~ISpeaker() = default;
  virtual std::string Speak() const = 0;
};

class Animal : public Object, public ISpeaker {
 public:
  struct Ctx {
    std::string Sound;
    int* Alive = nullptr;
  };

  explicit Animal(Ctx ctx) : _ctx(std::move(ctx)) {
    // The count goes from one to two and back, so this doesn't delete the object under
    // construction.
    Ref<Animal> self = this;
    ++*_ctx.Alive;
  }
  ~Animal() override { --*_ctx.Alive; }

  std::string Speak() const override { return _ctx.Sound; }
  void Destroy() { MarkDestroyed(); }

 private:
  Ctx _ctx;
};

}  // namespace

TEST(Ref, KeepsItsObjectAliveThroughAnInterface) {
  int alive = 0;
  Ref<ISpeaker> speaker;
  {
    auto cat = New<Animal>({.Sound = "meow", .Alive = &alive});
    speaker = cat;
    EXPECT_EQ(speaker, cat);
  }
  EXPECT_EQ(alive, 1);
  EXPECT_EQ(speaker->Speak(), "meow");

  speaker = nullptr;
  EXPECT_EQ(alive, 0);
}

TEST(Ref, UsingAnEmptyOneThrows) {
  Ref<ISpeaker> nobody;
  EXPECT_FALSE(nobody);
  EXPECT_THROW(nobody->Speak(), NullReference);
}

TEST(Ref, ReadsAsEmptyOnceItsObjectIsDestroyed) {
  int alive = 0;
  auto cat = New<Animal>({.Sound = "meow", .Alive = &alive});
  auto dog = New<Animal>({.Sound = "woof", .Alive = &alive});
  // Both keys soon read as empty and equal by `==`; the map tells them apart by identity.
  tsl::ordered_map<Ref<Animal>, int> ages{{cat, 3}, {dog, 5}};

  cat->Destroy();
  dog->Destroy();

  EXPECT_EQ(cat, nullptr);
  EXPECT_THROW(cat->Speak(), NullReference);
  EXPECT_EQ(ages.at(dog), 5) << "as a key it is still itself";
}

}  // namespace engine
