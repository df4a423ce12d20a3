/*
 * Starts a program found through PATH with the given text as its standard input, and waits for it
 * to end. The text goes through a temporary file, not a pipe, so the caller does not block on a
 * child that is slow to read. `command` must hold at least the program's name.
 */
#include "process.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <memory>
#include <stdexcept>

namespace quenza::bake {

void runProcess(std::vector<std::string> command, std::string_view input) {
  const std::unique_ptr<FILE, int (*)(FILE*)> inputFile(std::tmpfile(), std::fclose);
  if (!inputFile || std::fwrite(input.data(), 1, input.size(), inputFile.get()) != input.size()) {
    throw std::runtime_error("cannot write a temporary file");
  }
  // Flushes the text and moves the offset, which the child shares, back to the start; otherwise
  // the child would find nothing to read.
  std::rewind(inputFile.get());

  std::vector<char*> arguments;
  arguments.reserve(command.size() + 1);
  for (auto& argument : command) arguments.push_back(argument.data());
  arguments.push_back(nullptr);

  posix_spawn_file_actions_t actions;
  posix_spawn_file_actions_init(&actions);
  posix_spawn_file_actions_adddup2(&actions, fileno(inputFile.get()), STDIN_FILENO);
  pid_t child = 0;
  const int error = posix_spawnp(&child, arguments[0], &actions, nullptr, arguments.data(), environ);
  posix_spawn_file_actions_destroy(&actions);
  if (error != 0) throw std::runtime_error("cannot start " + command[0]);

  int status = 0;
  if (waitpid(child, &status, 0) != child || status != 0) throw std::runtime_error(command[0] + " failed");
}

}  // namespace quenza::bake
