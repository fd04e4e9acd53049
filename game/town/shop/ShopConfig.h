/*
 * Holds references to the configs of the shop's cards and screens and to the payment's view, so
 * forward declarations are enough here.
 */
#pragma once

#include "engine/data/Fields.h"

namespace town::shop {

struct CardsConfig;
struct CategoriesConfig;
struct DashboardConfig;
struct DetailConfig;
class GlintraPointsPaymentUIView;

// How the shop's cards and screens look.
struct ShopConfig final : Object {
  // The namespace is needed, as the member hides its type's name.
  Ref<shop::CardsConfig> CardsConfig;
  Ref<shop::DashboardConfig> DashboardConfig;
  Ref<shop::CategoriesConfig> CategoriesConfig;
  Ref<shop::DetailConfig> DetailConfig;
  Ref<shop::GlintraPointsPaymentUIView> GlintraPointsPaymentUIView;

  void Fields(engine::Fields& f);
};

}  // namespace town::shop
