/*
 * Goes over both channels together; an empty sound has a peak of 0.
 */
#include "engine/sound/Waveform.h"

namespace engine {

float Waveform::Peak() const {
  float peak = 0;
  for (float sample : std::span(Samples)) peak = std::fmax(peak, std::fabs(sample));
  return peak;
}

}  // namespace engine
