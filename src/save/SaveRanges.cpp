// Brings every number of a save within its range before anybody reads it. The ranges stand beside the fields, in
// UserData.fbs, which the program carries with it.
#include "engine/Log.hpp"
#include "save/SaveMapping.hpp"
#include "save/UserData_bfbs_generated.h"

#include <algorithm>
#include <cstdio>
#include <limits>
#include <optional>
#include <set>
#include <unordered_map>

#include <flatbuffers/reflection_generated.h>

namespace save {

namespace {

// What holds for a field without a range attribute: -5 becomes -1, and 2000000000 becomes
// 1000000000.
struct Range {
  int64_t lowest = -1, highest = 1'000'000'000;
  std::optional<int64_t> otherwise = {};  // else the nearest
};

// Works in two passes over one buffer: inspect only reads and collects corrections,
// writeCorrections carries them out. The corrections hold bare pointers into the buffer, so it
// must neither move nor go away in between.
class Inspector {
public:
  void inspect(flatbuffers::Table& table, const reflection::Object& kind, const std::string& path) {
    for (const reflection::Field* field : *kind.fields()) {
      // A field that is not stored has no place to write to, and its readers get the default from
      // the schema.
      if (!table.CheckField(field->offset())) continue;
      std::string name = path.empty() ? field->name()->str() : path + '.' + field->name()->str();
      switch (field->type()->base_type()) {
        case reflection::Int:
          // The lambda borrows field and name, which is fine because correct calls it at once and
          // keeps only the place and the new number.
          correct(table.GetAddressOf(field->offset()), table.GetField<int32_t>(field->offset(), 0),
                  [&](int64_t value) { return inRange(*field, name, value); });
          break;
        case reflection::Long:
          correct(table.GetAddressOf(field->offset()), table.GetField<int64_t>(field->offset(), 0),
                  [&](int64_t value) { return time(*field, name, value); });
          break;
        case reflection::Obj:
          inspect(*table.GetPointer<flatbuffers::Table*>(field->offset()), typeOf(*field), name);
          break;
        case reflection::Vector:
          inspectList(table, *field, name);
          break;
        default:
          break;
      }
    }
  }

  // Only now: in a damaged file a number may lie where an offset does, which would lead the inspection astray.
  void writeCorrections() {
    for (auto& write : corrections_) write();
  }

private:
  template <class Number, class Rule>
  void correct(uint8_t* place, Number value, Rule rule) {
    // The new number has the same size as the old one and is written over it, so no offset in the
    // file shifts.
    if (auto kept = Number(rule(value)); kept != value)
      corrections_.push_back([place, kept] { flatbuffers::WriteScalar(place, kept); });
  }

  // For a list, the index in the field's type names the kind of its elements, so this serves
  // single tables and lists alike.
  static const reflection::Object& typeOf(const reflection::Field& field) {
    return *schema().objects()->Get(unsigned(field.type()->index()));
  }
  static const reflection::Schema& schema() { return *reflection::GetSchema(Data::UserDataBinarySchema::data()); }

  void inspectList(flatbuffers::Table& table, const reflection::Field& field, const std::string& name) {
    if (field.type()->element() == reflection::Int) {
      auto& numbers = *table.GetPointer<Vector<int32_t>*>(field.offset());
      for (unsigned i = 0; i < numbers.size(); ++i)
        correct(numbers.Data() + i * sizeof(int32_t), numbers.Get(i),
                [&](int64_t value) { return inRange(field, name, value); });
    } else if (field.type()->element() == reflection::Obj) {
      auto& tables = *table.GetPointer<Vector<Offset<flatbuffers::Table>>*>(field.offset());
      // All elements share the name of the list, without their position, so told_ lets one warning
      // stand for the same field in each of them.
      for (unsigned i = 0; i < tables.size(); ++i) inspect(*tables.GetMutableObject(i), typeOf(field), name);
    }
  }

  const Range& rangeOf(const reflection::Field& field) {
    // The attribute is looked up only when the field is met for the first time; later calls find
    // isNew false and return the stored range. References into an unordered_map stay valid when it
    // grows.
    auto [known, isNew] = ranges_.try_emplace(&field);
    auto* attribute = isNew && field.attributes() ? field.attributes()->LookupByKey("range") : nullptr;
    Range& range = known->second;
    if (!attribute) return range;
    if (attribute->value()->string_view() == "any")
      range = {std::numeric_limits<int64_t>::min(), std::numeric_limits<int64_t>::max()};
    else
      readRange(attribute->value()->c_str(), range);
    return range;
  }

  static void readRange(const char* text, Range& range) {
    int64_t otherwise = 0;
    // The third number is optional. With "1 3 2" a 7 becomes 2; with "1 3" sscanf returns 2,
    // otherwise stays empty, and the 7 becomes 3.
    if (std::sscanf(text, "%ld %ld %ld", &range.lowest, &range.highest, &otherwise) == 3) range.otherwise = otherwise;
  }

  int64_t inRange(const reflection::Field& field, const std::string& name, int64_t value) {
    auto& range = rangeOf(field);
    int64_t nearest = std::clamp(value, range.lowest, range.highest);
    return told(name, value, nearest == value ? value : range.otherwise.value_or(nearest));
  }

  // A 64-bit number without a range attribute is a time in ticks. Outside the years 2000 to 2080
  // it becomes 0, which itself passes without a warning; a date in the year 30000 thus ends as 0.
  // One with the attribute is no time and stays as it is.
  int64_t time(const reflection::Field& field, const std::string& name, int64_t value) {
    static const int64_t first = GameTime::of(2000, 1, 1).ticks, last = GameTime::of(2080, 1, 1).ticks;
    bool isTime = !field.attributes() || !field.attributes()->LookupByKey("range");
    return isTime && value != 0 && (value < first || value > last) ? told(name, value, 0) : value;
  }

  int64_t told(const std::string& name, int64_t value, int64_t kept) {
    if (kept != value && told_.insert(name).second)
      engine::log::warning("The save's {} is {} and becomes {}", name, value, kept);
    return kept;
  }

  std::unordered_map<const reflection::Field*, Range> ranges_;
  std::vector<std::function<void()>> corrections_;
  std::set<std::string> told_;  // once is enough for a thousand trees
};

}  // namespace

// Call it only after the save was checked: the walk follows offsets without looking at the bounds
// of the buffer. It changes the bytes in place.
void putInRange(std::span<uint8_t> checkedSave) {
  auto& schema = *reflection::GetSchema(Data::UserDataBinarySchema::data());
  Inspector inspector;
  inspector.inspect(*flatbuffers::GetMutableRoot<flatbuffers::Table>(checkedSave.data()), *schema.root_table(), "");
  inspector.writeCorrections();
}

}  // namespace save
