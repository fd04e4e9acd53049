#pragma once

namespace data {

// How the lists of two loots are added: pieces are kept twice, ids only once.

template <class T>
std::vector<T> Joined(std::vector<T> lhs, const std::vector<T>& rhs) {
  lhs.insert(lhs.end(), rhs.begin(), rhs.end());
  return lhs;
}

inline std::vector<int64_t> United(const std::vector<int64_t>& lhs, const std::vector<int64_t>& rhs) {
  tsl::ordered_set<int64_t> ids(lhs.begin(), lhs.end());
  ids.insert(rhs.begin(), rhs.end());
  return {ids.begin(), ids.end()};
}

}  // namespace data
