// All other files are told by engine/Std.h that this one compiles it.
template class nlohmann::basic_json<nlohmann::ordered_map>;
