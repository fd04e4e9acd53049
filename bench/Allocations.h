#pragma once

// How often the program has asked for memory so far. A frame in which nothing changes should not ask at all.
int64_t AllocationCount();
