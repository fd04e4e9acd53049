/*
 * Seats two guests at each plate of the table on start, and has both clap when the table reports
 * that plate.
 */
#include "game/minigames/runner/finish/Customers.h"

#include "engine/animation/Animator.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/runner/finish/MoveBoxesTable.h"

namespace minigames::runner {

COMPONENT(Customers)

void Customers::Fields(engine::Fields& f) {
  f("Table", Table);
  f("Guests", Guests);
  f("DistanceFromTable", DistanceFromTable);
}

void Customers::OnStart() {
  for (int plate = 0; plate < Table->Plates; ++plate) {
    // Both guests of a plate are seated one after the other, so plate 3 has numbers 6 and 7, as
    // the clapping below expects.
    SeatGuest(plate, -1);
    SeatGuest(plate, 1);
  }
  AddTo(this, Table->MultiplierObtained().Subscribe([this](int plate) {
    for (int guest : {2 * plate, 2 * plate + 1}) _guests.at(size_t(guest))->SetTrigger("Clap");
  }));
}

void Customers::SeatGuest(int plate, int side) {
  // The templates take turns by seat: of three, guest 4 gets number 1.
  auto guest = Instantiate(Guests[_guests.size() % Guests.size()], &GetTransform());
  guest->GetTransform().SetLocalPosition({DistanceFromTable * float(side), 0, Table->PlateGap * float(plate)});
  // Towards the table, and a little to who comes.
  guest->GetTransform().SetLocalAngles({0, side < 0 ? 115.0f : 245.0f, 0});
  _guests.push_back(guest->GetComponent<Animator>());
}

}  // namespace minigames::runner
