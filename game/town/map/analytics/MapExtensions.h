/*
 * Offers one function for each step of clicking, moving, selling or placing a map item, each
 * sending a single event through the given analytics. They keep no state, so the caller is
 * responsible for calling them in a sensible order.
 */
#pragma once

#include "game/analytics/named/IReportAnalytics.h"
#include "game/town/map/decors/DecorPlace.h"

namespace data {
class MapItem;
}

// The senders of what happens to things on the map. Each item must have its meta.
namespace town::map {

using analytics::IReportAnalytics;

void SendMapItemClicked(IReportAnalytics& analytics, const data::MapItem& mapItem);

// Without a place the event goes out with the item's members alone.
void SendMapShuffleStarted(IReportAnalytics& analytics, const data::MapItem& mapItem,
                           std::optional<DecorPlace> decorPlace);
// Either end may be absent, and only the known ones are sent.
void SendMapShuffleComplete(IReportAnalytics& analytics, const data::MapItem& mapItem, std::optional<DecorPlace> from,
                            std::optional<DecorPlace> to);

void SendMapItemSellClicked(IReportAnalytics& analytics, const data::MapItem& mapItem);
void SendMapItemSellConfirmed(IReportAnalytics& analytics, const data::MapItem& mapItem);
void SendMapItemSellCancelled(IReportAnalytics& analytics, const data::MapItem& mapItem);

// The action is sent by its enum name.
void SendMapItemPlaceChosen(IReportAnalytics& analytics, const data::MapItem& mapItem, DecorEditAction action);
void SendMapItemPlaseChosenApproved(IReportAnalytics& analytics, const data::MapItem& mapItem, DecorEditAction action);

}  // namespace town::map
