#include "engine/streams/MessageBroker.h"

namespace engine {

TEST(MessageBroker, CarriesEachMessageToThoseWhoReceiveItsType) {
  enum class Plaque { Shown, Hidden };
  MessageBroker broker;
  std::string diary;
  broker.Receive<Plaque>().Subscribe([] { throw std::runtime_error("broken on purpose"); });
  broker.Receive<Plaque>().Subscribe([&](Plaque plaque) { diary += plaque == Plaque::Shown ? "shown " : "hidden "; });
  broker.Receive<int>().Subscribe([&](int number) { diary += fmt::format("{} ", number); });

  broker.Publish(Plaque::Hidden);
  broker.Publish(7);
  broker.Publish(std::string("nobody cares"));

  EXPECT_EQ(diary, "hidden 7 ");
}

}  // namespace engine
