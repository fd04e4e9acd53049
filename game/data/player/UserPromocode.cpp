/*
 * Binds the promo codes and the server's timestamp to their JSON keys; the service of a code is
 * read by its enum name.
 */
#include "game/data/player/UserPromocode.h"

namespace data {

void UserPromocode::Promocode::Fields(engine::Fields& f) {
  f("service", ServiceType, FieldOption::EnumByName);
  f("header", Header);
  f("code", Code);
  f("link", Link);
  f("expirationTimestamp", ExpirationTimestamp);
}

void UserPromocode::Fields(engine::Fields& f) {
  f("serverTimestamp", ServerTimestamp);
  f("promocodes", Promocodes);
}

}  // namespace data
