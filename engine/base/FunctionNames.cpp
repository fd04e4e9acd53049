/*
 * Finds the name of the function that an instruction belongs to. The dynamic linker is asked
 * first, for the file, its load address and a symbol. If it knows no symbol, the file is mapped
 * from the disk and its own table is searched with the address relative to the load address. The
 * result is demangled and stripped of types.
 */
#include "engine/base/FunctionNames.h"

#include <dlfcn.h>
#include <elf.h>
#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <boost/algorithm/string/replace.hpp>
#include <boost/core/demangle.hpp>

namespace engine {

namespace {

// A program or library as it lies on the disk.
class BinaryFile {
 public:
  explicit BinaryFile(const char* path) {
    int file = open(path, O_RDONLY | O_CLOEXEC);
    struct stat facts{};
    if (file >= 0 && fstat(file, &facts) == 0) _size = size_t(facts.st_size);
    if (_size > 0) _start = static_cast<char*>(mmap(nullptr, _size, PROT_READ, MAP_PRIVATE, file, 0));
    // The mapping outlasts the descriptor.
    if (file >= 0) close(file);
  }
  BinaryFile(const BinaryFile&) = delete;
  BinaryFile& operator=(const BinaryFile&) = delete;
  ~BinaryFile() {
    if (IsOpen()) munmap(_start, _size);
  }

  // Its whole table, which also has what it keeps to itself, such as the functions of unnamed namespaces. It has none
  // once it was stripped.
  std::string SymbolAt(uintptr_t address) const {
    if (!IsOpen()) return "";
    auto& header = At<Elf64_Ehdr>(0);
    std::span sections(&At<Elf64_Shdr>(header.e_shoff), header.e_shnum);
    for (auto& section : sections) {
      if (section.sh_type != SHT_SYMTAB) continue;
      for (auto& symbol : std::span(&At<Elf64_Sym>(section.sh_offset), section.sh_size / sizeof(Elf64_Sym))) {
        bool isFunction = ELF64_ST_TYPE(symbol.st_info) == STT_FUNC;
        // The start is compared first, because the unsigned subtraction would wrap for a lower
        // address. The end is exclusive.
        if (!isFunction || address < symbol.st_value || address - symbol.st_value >= symbol.st_size) continue;
        // The `sh_link` of a symbol table is the index of the section with its names, and
        // `st_name` an offset into that.
        return &At<char>(sections[section.sh_link].sh_offset + symbol.st_name);
      }
    }
    return "";
  }

 private:
  bool IsOpen() const { return _start && _start != MAP_FAILED; }
  template <class T>
  const T& At(size_t offset) const {
    return *reinterpret_cast<const T*>(_start + offset);
  }

  char* _start = nullptr;
  size_t _size = 0;
};

// "void town::Bakery<int>::Open(int) const" is "town::Bakery::Open".
std::string WithoutTypes(std::string function) {
  // The loop below drops what is in parentheses and would leave a bare `::` of this.
  boost::replace_all(function, "(anonymous namespace)::", "");
  boost::replace_all(function, "operator()", "operator");
  std::string name;
  int depth = 0;
  for (char letter : function) {
    // A `>` with nothing open, as in `operator->`, belongs to the name. The depth falls only after
    // the letter was tested, so closing signs are dropped too.
    bool opens = letter == '(' || letter == '<', closes = depth > 0 && (letter == ')' || letter == '>');
    depth += opens;
    if (depth == 0) name += letter;
    depth -= closes;
  }
  name.erase(std::min(name.find(" [clone"), name.size()));
  // The return type is cut off at the last space, so a " const" left standing would be all that
  // remains.
  for (std::string_view end : {" ", " const"}) {
    if (name.ends_with(end)) name.erase(name.size() - end.size());
  }
  return name.substr(name.rfind(' ') + 1);
}

}  // namespace

std::string FunctionAt(const void* instruction) {
  Dl_info found{};
  if (!dladdr(instruction, &found)) return "";
  std::string symbol = found.dli_sname ? found.dli_sname : "";
  if (symbol.empty()) {
    symbol = BinaryFile(found.dli_fname).SymbolAt(uintptr_t(instruction) - uintptr_t(found.dli_fbase));
  }
  return WithoutTypes(boost::core::demangle(symbol.c_str()));
}

}  // namespace engine
