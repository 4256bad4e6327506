// A data asset of which there is one, loaded once during the start and kept until the end.
#pragma once
#include <memory>

template <class T>
class SingletonAsset {
public:
  static bool IsCreate() { return s_Instance != nullptr; }
  static T* Instance() { return s_Instance.get(); }  // null until it is loaded

  // Throws engine::FileError when a file is missing or broken; then nothing is kept of it.
  static void Create() {
    s_Instance = std::make_unique<T>();
    try {
      s_Instance->Load();
    } catch (...) {
      s_Instance.reset();
      throw;
    }
  }

private:
  static inline std::unique_ptr<T> s_Instance;
};
