/*
 * Starts a visit with a random UUID and the present real time, from which its length is later
 * counted in seconds.
 */
#include "game/minigames/match3earlier/GlobalCtx.h"

#include <boost/uuid/random_generator.hpp>
#include <boost/uuid/uuid_io.hpp>

#include "engine/frame/Clock.h"

namespace minigames::match3earlier {

Session Session::Begin() {
  return {.Id = to_string(boost::uuids::random_generator()()), .Time = The<Clock>().RealTime()};
}

double Session::SessionTime() const { return The<Clock>().RealTime() - Time; }

}  // namespace minigames::match3earlier
