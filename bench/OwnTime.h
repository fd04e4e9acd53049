#pragma once

#include <ctime>

// What one of the system's clocks says.
double Milliseconds(clockid_t clock);

// Processor time of this thread so far, without what the graphics driver has taken of it. Without a graphics card that
// is most of a frame.
double OwnMilliseconds();
