/*
 * Starts the backend as a child and talks to it over two pipes: one end stays open for as long as
 * the child shall live, the other brings its address as the first line of its output. The
 * constructor returns once the child is spawned, and Address() does the waiting and remembers what
 * it read. Kill() and the destructor both go through End(), which closes the pipes, reaps the
 * child and sets its id to 0, so that a second call does nothing.
 */
#include "standins/launch/BackendProcess.h"

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "engine/base/Failure.h"
#include "standins/common/ControlToken.h"

namespace standins {

namespace {

// For each letter, as ReadLine polls anew before every read.
constexpr int MillisecondsToStart = 60'000;

// Closes the ends that it still holds. One that has been taken out leaves -1, for which close
// merely fails.
struct Pipe {
  Pipe() {
    if (pipe2(Ends, O_CLOEXEC) != 0) throw Failure(fmt::format("There is no pipe to be had: {}", std::strerror(errno)));
  }
  ~Pipe() {
    for (int end : Ends) close(end);
  }

  int Ends[2];
  int &Reading = Ends[0], &Writing = Ends[1];
};

// The pointers lead into `texts`, which must outlive the list.
std::vector<char*> AsList(std::vector<std::string>& texts) {
  std::vector<char*> list;
  for (auto& text : texts) list.push_back(text.data());
  list.push_back(nullptr);
  return list;
}

std::vector<std::string> EnvironmentWith(const std::string& controlToken) {
  std::string prefix = fmt::format("{}=", ControlTokenVariable);
  std::vector<std::string> variables{prefix + controlToken};
  for (char** variable = environ; *variable; ++variable) {
    // An inherited value is left out, so that the child finds the variable once.
    if (!std::string_view(*variable).starts_with(prefix)) variables.push_back(*variable);
  }
  return variables;
}

pid_t Spawn(std::vector<std::string> command, std::vector<std::string> environment, int input, int output) {
  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  // The copies stay open in the new program, while the pipes' own ends close there. If it kept the
  // writing end of its own input, it would never see that input end.
  posix_spawn_file_actions_adddup2(&files, input, STDIN_FILENO);
  posix_spawn_file_actions_adddup2(&files, output, STDOUT_FILENO);
  // In a group of its own, Ctrl+C doesn't end it under a game that is still saying goodbye.
  posix_spawnattr_t attributes;
  posix_spawnattr_init(&attributes);
  posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETPGROUP);

  pid_t process = 0;
  int error = posix_spawn(&process, command[0].c_str(), &files, &attributes, AsList(command).data(),
                          AsList(environment).data());
  posix_spawnattr_destroy(&attributes);
  posix_spawn_file_actions_destroy(&files);
  // posix_spawn returns its error and doesn't report it in errno.
  if (error) throw Failure(fmt::format("Can't start {}: {}", command[0], std::strerror(error)));
  return process;
}

// Nothing when the other side ends, or falls silent, before the line does.
std::optional<std::string> ReadLine(int file) {
  std::string line;
  pollfd readable{.fd = file, .events = POLLIN};
  for (char letter; poll(&readable, 1, MillisecondsToStart) > 0 && read(file, &letter, 1) == 1; line += letter) {
    if (letter == '\n') return line;
  }
  return {};
}

}  // namespace

BackendProcess::BackendProcess(std::vector<std::string> arguments, const std::string& controlToken) {
  auto program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("town-backend");
  arguments.insert(arguments.begin(), {program.string(), "--end-with-input"});
  Pipe input, output;
  _process = Spawn(std::move(arguments), EnvironmentWith(controlToken), input.Reading, output.Writing);
  // Taken out before the pipes' destructors close the rest, among them the child's ends, which we
  // must not hold: its output would never end for us.
  _lifeline = std::exchange(input.Writing, -1);
  _firstWords = std::exchange(output.Reading, -1);
}

const std::string& BackendProcess::Address() {
  if (_address.empty()) _address = ReadLine(_firstWords).value_or("");
  if (!_address.empty()) return _address;
  Kill();
  throw Failure("The backend has not started");
}

void BackendProcess::Kill() {
  // With an id of 0, kill would hit our own process group.
  if (_process) kill(_process, SIGKILL);
  End();
}

void BackendProcess::End() {
  if (!_process) return;
  // Must come before the wait, which has no time limit: the closed input is what tells the child
  // to end.
  close(_lifeline);
  close(_firstWords);
  waitpid(std::exchange(_process, 0), nullptr, 0);
}

std::string NewControlToken() {
  std::random_device chance;
  return fmt::format("{:08x}{:08x}{:08x}{:08x}", chance(), chance(), chance(), chance());
}

}  // namespace standins
