#include "game/core/entity/BaseFsm.h"

#include "game/core/invoke/AsDisposable.h"

namespace core {

namespace {

struct BaseFsmTest : testing::Test {
  std::string Diary;

  class State final : public BaseDisposable, public IFsmState {
   public:
    State(std::string* diary, char name) : _diary(diary), _name(name) {}
    void Start() override { (*_diary += '+') += _name; }

   private:
    void OnDispose() override { (*_diary += '-') += _name; }

    std::string* _diary;
    char _name;
  };

  class Machine final : public BaseFsm {
   public:
    explicit Machine(std::string* diary) : _diary(diary) {
      AddTo(this, AsDisposable([diary] { *diary += " child"; }));
    }
    using BaseFsm::SetState;

   private:
    void OnDisposeFsm() override { *_diary += " machine"; }

    std::string* _diary;
  };
};

}  // namespace

TEST_F(BaseFsmTest, EndsOneStateBeforeTheNextStartsAndTheLastBeforeItself) {
  auto machine = New<Machine>(&Diary);
  machine->SetState(New<State>(&Diary, 'a'));
  machine->SetState(New<State>(&Diary, 'b'));
  machine->SetState(nullptr);
  EXPECT_EQ(Diary, "+a-a+b-b");

  machine->SetState(New<State>(&Diary, 'c'));
  machine->Dispose();
  EXPECT_EQ(Diary, "+a-a+b-b+c-c machine child");
}

}  // namespace core
