/*
 * Holds one player's records for the length of a request. Open fetches a record at first use, from
 * the store or else from the prepared player, and keeps its JSON from that moment beside it.
 * Callers then change the record in place, and nothing reaches the store until Save finds that the
 * JSON differs.
 */
#include "standins/backend/PlayerState.h"

#include "standins/backend/Refusal.h"
#include "standins/backend/RuleBook.h"
#include "standins/backend/store/Store.h"

namespace standins::backend {

Json PlayerState::All() {
  Json all = Json::object();
  for (auto& kind : StateKinds()) all[kind.Name] = kind.Write(Open(kind).Record.get());
  return all;
}

void PlayerState::Change(const Json& changes) {
  for (auto& change : changes.items()) {
    auto* kind = FindKind(StateKinds(), change.key());
    if (!kind) throw Refusal("no-such-state", change.key());
    auto& record = Open(*kind).Record;
    Json data = kind->Write(record.get());
    // A merge patch goes into nested objects, replaces arrays whole and removes a key whose value
    // is null.
    data.merge_patch(change.value());
    try {
      // A new object takes the old one's place, so a reference got from Get before this no longer
      // leads to the player's record.
      record = kind->ReadExactly(data, "the change");
    } catch (const BadData& failure) {
      throw Refusal("bad-state", failure.what());
    }
  }
}

void PlayerState::Save() {
  for (auto& [kind, opened] : _opened) {
    Json now = kind->Write(opened.Record.get());
    if (now != opened.Before) _store.SetState(_id, kind->Name, ToText(now));
  }
}

PlayerState::Opened& PlayerState::Open(const RecordKind& kind) {
  if (auto known = _opened.find(&kind); known != _opened.end()) return known->second;
  auto stored = _store.FindState(_id, kind.Name);
  auto record = kind.Read(stored ? ParseWireJson(*stored) : Prepared(kind));
  // Before is written from the record, not taken from the stored text, so a mere difference in
  // form doesn't count as a change.
  return _opened[&kind] = {record, kind.Write(record.get())};
}

// Asked for each record by itself, so players who began before a feature was there get its prepared state as well.
Json PlayerState::Prepared(const RecordKind& kind) const {
  auto player = _rules.Players().find(_store.NameOf(_id));
  return player == _rules.Players().end() ? Json::object() : player->second.value(kind.Name, Json::object());
}

}  // namespace standins::backend
