/*
 * Reads a file of cells separated by tabs into the rows of a table. The first line is matched with
 * the fields of a row, then each further line is cut into cells and parsed into those fields. The
 * row type is known only to the derived class, so read works through resize and describe, and ends
 * with Load, which builds the index from the key texts gathered on the way. Whatever does not fit
 * throws engine::FileError.
 */
#include "framework/Table.hpp"

#include "engine/Fields.hpp"
#include "engine/PrefabFile.hpp"

#include <algorithm>
#include <fstream>
#include <sstream>

#include <fmt/core.h>

// Spreadsheets put a cell in quotation marks when it holds a comma or a mark, and double the marks within. A line break
// in a text is written \n.
static void readCell(std::string_view raw, std::string& cell) {
  // A cell of blanks only finds nothing, and the minimum then cuts all of it instead of running
  // past the end.
  raw.remove_prefix(std::min(raw.find_first_not_of(' '), raw.size()));
  raw = raw.substr(0, raw.find_last_not_of(' ') + 1);
  // A single mark must not count as both the opening and the closing one.
  bool quoted = raw.size() > 1 && raw.front() == '"' && raw.back() == '"';
  cell = quoted ? raw.substr(1, raw.size() - 2) : raw;
  auto replaceAll = [&](std::string_view from, std::string_view to) {
    // The search goes on behind the new text, so four marks in a row become two and not one.
    for (size_t at = cell.find(from); at != cell.npos; at = cell.find(from, at + to.size()))
      cell.replace(at, from.size(), to);
  };
  if (quoted) replaceAll("\"\"", "\"");
  replaceAll("\\n", "\n");
}

static void readCells(std::string_view line, std::vector<std::string>& cells) {
  size_t count = 0;
  // The end itself still counts as a start: "a" and a tab give two cells, the second empty, and an
  // empty line gives one.
  for (size_t at = 0; at <= line.size(); ++count) {
    size_t end = std::min(line.find('\t', at), line.size());
    if (count == cells.size()) cells.emplace_back();
    readCell(line.substr(at, end - at), cells[count]);
    at = end + 1;
  }
  // The vector is used again for each line, so cells left from a longer one must go.
  cells.resize(count);
}

static std::vector<std::string> readLines(const std::string& file) {
  std::ifstream in(file, std::ios::binary);
  if (!in) throw engine::FileError(file + ": no such file");
  std::vector<std::string> lines;
  for (std::string line; std::getline(in, line);) {
    if (line.ends_with('\r')) line.pop_back();
    lines.push_back(std::move(line));
  }
  // This byte order mark would otherwise belong to the first column's name and make it unknown.
  if (!lines.empty() && lines[0].starts_with("\xEF\xBB\xBF")) lines[0].erase(0, 3);
  while (!lines.empty() && lines.back().find_first_not_of(" \t") == std::string::npos) lines.pop_back();
  return lines;
}

// Where each column of the file stands among the fields of a row.
static std::vector<size_t> matchColumns(const std::string& file, const std::vector<std::string>& columns,
                                        const engine::Fields& row) {
  // For the fields index, cost and the columns cost, index the places are 1, 0. A name leaves the
  // missing ones when it is met, so one that is known but no longer missing stands there twice.
  std::vector<size_t> places;
  std::vector<std::string> missing;
  for (auto& field : row.fields) missing.emplace_back(field.name);
  const std::vector<std::string> known = missing;
  for (auto& column : columns) {
    auto place = std::find(known.begin(), known.end(), column);
    if (place == known.end())
      throw engine::FileError(fmt::format("{}:1: unknown column '{}'{}", file, column, engine::guess(column, known)));
    if (std::erase(missing, column) == 0) throw engine::FileError(fmt::format("{}:1: column '{}' twice", file, column));
    places.push_back(place - known.begin());
  }
  if (!missing.empty()) throw engine::FileError(fmt::format("{}:1: column '{}' is missing", file, missing[0]));
  return places;
}

void Table<>::read(const std::string& file) {
  file_ = file;
  auto lines = readLines(file);
  if (lines.empty()) throw engine::FileError(file + ": no line with the names of the columns");

  std::vector<std::string> columns, cells;
  readCells(lines[0], columns);
  resize(1);  // to learn the columns; a table may have no rows
  engine::Fields f;
  describe(0, f);
  std::vector<size_t> places = matchColumns(file, columns, f);
  // The other way round: the column that holds a field. For a row with a single field the second
  // is not found and equals the number of columns, which the key texts below take as empty.
  auto placeOf = [&](size_t field) { return std::find(places.begin(), places.end(), field) - places.begin(); };
  size_t first = placeOf(0), second = placeOf(1);

  resize(lines.size() - 1);
  mFirstKey.clear();
  mSecondKey.clear();
  for (size_t i = 0; i + 1 < lines.size(); ++i) {
    readCells(lines[i + 1], cells);
    if (cells.size() > columns.size()) fail(i, "more cells than columns");
    cells.resize(columns.size());  // some spreadsheets leave out empty cells at the end
    // The fields point into one row, so they are gathered anew for each, and only after the
    // resize, which may move the rows.
    f.fields.clear();
    describe(i, f);
    for (size_t column = 0; column < columns.size(); ++column) {
      auto& field = f.fields[places[column]];
      // An empty cell is not parsed; in a new row the field keeps the default of its struct.
      if (!cells[column].empty() && !field.type->parse(field.at, cells[column]))
        fail(i, fmt::format("column '{}': '{}' does not fit", columns[column], cells[column]));
    }
    mFirstKey.push_back(cells[first]);
    mSecondKey.push_back(second < cells.size() ? cells[second] : "");
  }
  Load();
}

int Table<>::keyNumber(const std::vector<std::string>& keys, size_t row) const {
  int number = 0;
  if (!engine::read(keys[row], number)) fail(row, fmt::format("the key '{}' is no number", keys[row]));
  return number;
}

std::string Table<>::placeOf(size_t row) const { return fmt::format("{}:{}", file_, row + 2); }

void Table<>::fail(size_t row, const std::string& what) const { throw engine::FileError(placeOf(row) + ": " + what); }

std::vector<std::string> numberedColumns(const std::string& before, int count, const std::string& after) {
  std::vector<std::string> names;
  for (int i = 1; i <= count; ++i) names.push_back(fmt::format("{}{}{}", before, i, after));
  return names;
}
