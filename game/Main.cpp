#include "engine/host/Program.h"

int main(int argumentCount, char** arguments) { return engine::Play(argumentCount, arguments, "Town"); }
