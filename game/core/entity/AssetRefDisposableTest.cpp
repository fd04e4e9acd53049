#include "game/core/entity/AssetRefDisposable.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"
#include "engine/test/TestGame.h"

namespace core {

namespace {

// Tells when it leaves the memory.
class Poster : public Object {
 public:
  ~Poster() override { Diary += " gone"; }
  static inline std::string Diary;
};
Ref<Poster> LoadPoster(std::string_view) { return New<Poster>(); }
ASSET(Poster, LoadPoster)

class Reference final : public Object, public IAssetReference {
 public:
  explicit Reference(char name) : _name(name), _poster(The<Assets>().Load<Poster>(std::string(1, name))) {}
  void Release() override {
    Poster::Diary += _name;
    _poster = nullptr;
  }

 private:
  char _name;
  Ref<Poster> _poster;
};

}  // namespace

TEST(AssetRefDisposable, ReleasesTheLastFirstAndThenForgetsWhatNobodyRefersTo) {
  TestGame game;
  auto holder = New<AssetRefDisposable>();
  holder->Add(New<Reference>('a'));
  holder->Add(nullptr);
  holder->Add(New<Reference>('b'));
  holder->Dispose();
  EXPECT_EQ(std::exchange(Poster::Diary, ""), "ba gone gone");
}

}  // namespace core
