// Reads all design tables and says what is wrong with them, one line for each fault.
#include "engine/PrefabFile.hpp"
#include "framework/tables/TableValidator.hpp"

int main() {
  try {
    Tables tables;
    tables.Load();
    auto complaints = TableValidator(tables).run();
    for (auto& complaint : complaints) fmt::print("{}\n", complaint);
    fmt::print("{} faults\n", complaints.size());
    return complaints.empty() ? 0 : 1;
  } catch (const engine::FileError& error) {
    fmt::print("{}\n", error.what());
    return 1;
  }
}
