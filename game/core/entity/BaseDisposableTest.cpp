#include "game/core/entity/BaseDisposable.h"

#include "engine/base/Failure.h"
#include "game/core/invoke/AsDisposable.h"

namespace core {

namespace {

// Writes its name into a diary when it is disposed.
class Diarist : public BaseDisposable {
 public:
  struct Ctx {
    std::string Name;
    std::vector<std::string>* Diary = nullptr;
    std::function<void()> Disposing;
  };

  explicit Diarist(Ctx ctx) : _ctx(std::move(ctx)) {}

 protected:
  void OnDispose() override {
    _ctx.Diary->push_back(_ctx.Name);
    if (_ctx.Disposing) _ctx.Disposing();
  }

 private:
  Ctx _ctx;
};

}  // namespace

TEST(BaseDisposable, DisposesItselfOnceThenItsChildrenLastFirst) {
  std::vector<std::string> diary;
  auto owner = New<Diarist>({.Name = "owner", .Diary = &diary});
  for (auto name : {"A", "B", "C"}) AddTo(owner, New<Diarist>({.Name = name, .Diary = &diary}));

  owner->Dispose();
  owner->Dispose();

  EXPECT_EQ(diary, (std::vector<std::string>{"owner", "C", "B", "A"}));
}

TEST(BaseDisposable, RefusesToOwnAnythingOnceItsDisposalHasBegun) {
  std::vector<std::string> diary;
  Ref<Diarist> owner;
  owner = New<Diarist>({.Name = "owner", .Diary = &diary, .Disposing = [&] {
                          AddTo(owner, New<Diarist>({.Name = "late", .Diary = &diary}));
                        }});

  try {
    owner->Dispose();
    FAIL() << "a late child was taken";
  } catch (const ObjectDisposed& failure) {
    EXPECT_EQ(failure.ObjectName(), "Diarist");
  }
  EXPECT_TRUE(owner->IsDisposed());
}

TEST(BaseDisposable, AChildThatFailsSparesNoneOfTheOthers) {
  std::vector<std::string> diary;
  auto owner = New<Diarist>({.Name = "owner", .Diary = &diary});
  auto note = [&](const char* name) { AddTo(owner, New<Diarist>({.Name = name, .Diary = &diary})); };
  note("A");
  AddTo(owner,
        New<Diarist>({.Name = "B", .Diary = &diary, .Disposing = [] { throw std::runtime_error("on purpose"); }}));
  int closings = 0;
  AddTo(owner, AsDisposable([&] { ++closings; }));

  EXPECT_THROW(owner->Dispose(), std::runtime_error);
  owner->Dispose();

  EXPECT_EQ(diary, (std::vector<std::string>{"owner", "B", "A"}));
  EXPECT_EQ(closings, 1);
}

TEST(BaseDisposable, WhatIsForgottenIsDisposed) {
  std::vector<std::string> diary;
  auto owner = New<Diarist>({.Name = "owner", .Diary = &diary});
  AddTo(owner, New<Diarist>({.Name = "child", .Diary = &diary}));

  owner = nullptr;

  EXPECT_EQ(diary, (std::vector<std::string>{"owner", "child"}));
}

TEST(BaseDisposable, AFailedConstructorLeavesNothingBehind) {
  class Stillborn : public BaseDisposable {
   public:
    explicit Stillborn(std::vector<std::string>* diary) {
      AddTo(this, New<Diarist>({.Name = "child", .Diary = diary}));
      throw std::runtime_error("broken on purpose");
    }
  };
  std::vector<std::string> diary;

  EXPECT_THROW(New<Stillborn>(&diary), std::runtime_error);

  EXPECT_EQ(diary, (std::vector<std::string>{"child"}));
}

TEST(BaseDisposable, RefusesMissingChildrenAndOwners) {
  std::vector<std::string> diary;
  auto entity = New<Diarist>({.Name = "entity", .Diary = &diary});

  EXPECT_THROW(AddTo(entity, Ref<Diarist>()), ArgumentNull);
  EXPECT_THROW(AddTo(Ref<Diarist>(), entity), NullReference);
}

}  // namespace core
