#pragma once

#include "engine/data/Fields.h"
#include "standins/backend/PathPattern.h"
#include "standins/backend/Reply.h"

namespace standins::backend {

// A way in which the backend was told to misbehave.
struct Fault {
  enum class Kind {
    // The request is carried out, and its answer
    Slow,       // comes after `Seconds`
    Truncated,  // is only its first half, which passes for all of it
    Corrupt,    // has the right length and the wrong bytes
    CutOff,     // breaks off with the line
    // The request is not carried out, and answered
    Error,    // with `Status`
    Garbage,  // with status 200 and a web page, as a hotel's network would
    Silence,  // never
  };
  BOOST_DESCRIBE_NESTED_ENUM(Kind, Slow, Truncated, Corrupt, CutOff, Error, Garbage, Silence)

  void Fields(engine::Fields& f);

  bool LetsThrough() const { return How < Kind::Error; }
  void Spoil(Reply& reply) const;

  // A `PathPattern`: "v1/tovnik/refresh", "catalogs/*".
  std::string Route;
  Kind How = Kind::Error;
  int Status = 500;
  float Seconds = 5;
  // How many requests meet it; all, until it is repaired, when this says nothing.
  std::optional<int> Times;
};

// What is broken at the moment. A backend that starts anew is whole.
class Faults {
 public:
  void Add(Fault fault) { _faults.push_front(std::move(fault)); }
  void Repair() { _faults.clear(); }

  // The latest one that is in the way of a request to this path.
  std::optional<Fault> Meet(const Segments& path);

 private:
  std::list<Fault> _faults;
};

}  // namespace standins::backend
