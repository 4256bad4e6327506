// All design tables, read during the start. The way to each of them: Tables::GetTable<Quenfel::MachineInfo>().
#pragma once
#include "engine/platform/Assets.hpp"
#include "framework/SingletonAsset.hpp"
#include "framework/Table.hpp"

#include <typeindex>

class Tables : public SingletonAsset<Tables> {
public:
  explicit Tables(std::string folder = engine::findAsset("tables")) : folder_(std::move(folder)) {}

  // Reads every table. Throws engine::FileError when one is missing or broken.
  void Load();

  template <class T>
  static const T& GetTable() {
    return Instance()->get<T>();
  }
  template <class T>
  const T& get() const {
    return static_cast<const T&>(*tableDic.at(typeid(T)));
  }

  // For remote configuration.
  void changeDefine(const std::string& name, int value);
  // For the developers' own event.
  void ResetCheatData(const std::string& dates, int theme);

private:
  template <class... T>
  void load();

  std::string folder_;
  std::unordered_map<std::type_index, std::unique_ptr<Table<>>> tableDic;
};
