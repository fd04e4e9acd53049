#include "game/unused/minigames/QualitySetter.h"

#include "engine/scene/Register.h"

namespace minigames::frame {

COMPONENT(QualitySetter)

void QualitySetter::Fields(engine::Fields& f) { f("Samples", Samples); }

void QualitySetter::OnEnable() {
  _previous = The<Quality>().Pipeline();
  The<Quality>().SetPipeline(New<PipelineSettings>(Samples));
}

}  // namespace minigames::frame
