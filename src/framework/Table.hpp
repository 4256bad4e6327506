// A design table: rows in the order of their file and an index by key. The files are assets/tables/<Table>.tsv, their
// first line names the columns. Each table is a class of its own:
//
//   struct ForestDataData {
//     int index = 0;
//     BigInteger purchase_cost;
//     void fields(engine::Fields& f);  // f.add<&ForestDataData::index, &ForestDataData::purchase_cost>(this);
//   };
//   class ForestData : public Table<ForestDataData, int> {};
//
// The columns listed first are the key: one for an int or a text, two for a pair of ints.
#pragma once
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

namespace engine {
class Fields;
}

template <class... RowAndKey>
class Table;

// What all tables have in common.
template <>
class Table<> {
public:
  Table() = default;
  Table(const Table&) = delete;
  virtual ~Table() = default;

  // Reads the file and builds the index. Throws engine::FileError with file, line and column.
  void read(const std::string& file);
  virtual void Load() = 0;

protected:
  std::string placeOf(size_t row) const;  // "assets/tables/Order.tsv:3"
  int keyNumber(const std::vector<std::string>& keys, size_t row) const;
  [[noreturn]] void fail(size_t row, const std::string& what) const;

  virtual void resize(size_t rows) = 0;
  virtual void describe(size_t row, engine::Fields& f) = 0;  // the row's cells with the names of their columns

  std::vector<std::string> mFirstKey, mSecondKey;  // the key texts of each row; the second ones for pairs only

private:
  std::string file_;
};

struct TableKeyHash {
  size_t operator()(int key) const { return std::hash<int>()(key); }
  size_t operator()(const std::string& key) const { return std::hash<std::string>()(key); }
  size_t operator()(std::pair<int, int> key) const {
    return std::hash<long long>()((long long)key.first << 32 | unsigned(key.second));
  }
};

template <class TData, class TKey>
class Table<TData, TKey> : public Table<> {
public:
  using Row = TData;

  // Null when no row has the key. The first row of a number or text wins; a pair may occur only once.
  const TData* GetData(const TKey& key) const {
    auto at = dicData.find(key);
    return at == dicData.end() ? nullptr : &mDataList[at->second];
  }
  const std::vector<TData>& DataList() const { return mDataList; }
  std::string placeOf(const TData& row) const { return Table<>::placeOf(&row - mDataList.data()); }

  void Load() override {
    dicData.clear();
    for (size_t row = 0; row < mDataList.size(); ++row) {
      bool isNew = dicData.try_emplace(keyOf(row), row).second;
      if (!isNew && std::is_same_v<TKey, std::pair<int, int>>)
        fail(row, "the key " + mFirstKey[row] + ", " + mSecondKey[row] + " is there twice");
    }
  }

protected:
  void resize(size_t rows) override { mDataList.resize(rows); }
  void describe(size_t row, engine::Fields& f) override { mDataList[row].fields(f); }

  std::vector<TData> mDataList;
  std::unordered_map<TKey, size_t, TableKeyHash> dicData;

private:
  TKey keyOf(size_t row) const {
    if constexpr (std::is_same_v<TKey, std::string>)
      return mFirstKey[row];
    else if constexpr (std::is_same_v<TKey, int>)
      return keyNumber(mFirstKey, row);
    else
      return {keyNumber(mFirstKey, row), keyNumber(mSecondKey, row)};
  }
};

// The names of columns that differ by a number, which counts from 1.
std::vector<std::string> numberedColumns(const std::string& before, int count, const std::string& after = "");
