#pragma once

namespace engine {

// What can stand in a `WaitingLine`. It leaves the line by itself when it is destroyed. What stands in two lines at
// once tells them apart by a tag.
template <class Tag>
using InLineOf = boost::intrusive::list_base_hook<boost::intrusive::link_mode<boost::intrusive::auto_unlink>,
                                                  boost::intrusive::tag<Tag>>;
using InLine = InLineOf<void>;

// A list that refers to its members without owning them, and allocates nothing.
template <class T, class Tag = void>
using WaitingLine =
    boost::intrusive::list<T, boost::intrusive::base_hook<InLineOf<Tag>>, boost::intrusive::constant_time_size<false>>;

}  // namespace engine
