/*
 * Checks that messages go to receivers by exact type, and that one failing receiver does not stop
 * the rest.
 */
#include "engine/streams/MessageBroker.h"

#include "engine/base/Lifetime.h"

namespace engine {

TEST(MessageBroker, CarriesEachMessageToThoseWhoReceiveItsType) {
  Lifetime life;
  enum class Plaque { Shown, Hidden };
  MessageBroker broker;
  std::string diary;
  // Subscribed first on purpose: its exception must neither keep the next receiver from hearing
  // the message nor leave `Publish`.
  AddTo(life, broker.Receive<Plaque>().Subscribe([] { throw std::runtime_error("broken on purpose"); }));
  AddTo(life, broker.Receive<Plaque>().Subscribe(
                  [&](Plaque plaque) { diary += plaque == Plaque::Shown ? "shown " : "hidden "; }));
  AddTo(life, broker.Receive<int>().Subscribe([&](int number) { diary += fmt::format("{} ", number); }));

  broker.Publish(Plaque::Hidden);
  broker.Publish(7);
  // A type without receivers is no error.
  broker.Publish(std::string("nobody cares"));

  EXPECT_EQ(diary, "hidden 7 ");
}

}  // namespace engine
