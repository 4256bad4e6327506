// What files may set and call on a component, listed once by member pointer; the compiler supplies the names:
//
//   void PopupMessage::fields(Fields& f) {
//     PopupBase::fields(f);
//     f.add<&PopupMessage::Title, &PopupMessage::Body, &PopupMessage::OnClickOk>(this);
//   }
//
// Values (numbers, texts, vectors, colours, enumerations, lists of them) are read from the file. References (Ref,
// Maybe, std::vector<Ref<T>>) bind to the objects of their name. A record, a struct with fields() of its own, groups
// both.
#pragma once
#include "engine/Event.hpp"
#include "engine/Object.hpp"
#include "engine/Values.hpp"

#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <vector>

namespace engine {

class Fields;

// Leads from the parts of a prefab to those of its clone.
using Clones = std::unordered_map<const Tracked*, Tracked*>;

// How one type of field is read, bound and copied. One static record for each type.
struct FieldType {
  enum Kind { Value, Reference, References, Record, Records, Event } kind = Value;
  bool optional = false;                                           // a reference that may be missing
  bool (*parse)(void* field, std::string_view text) = nullptr;     // Value
  bool (*point)(void* field, Object& target) = nullptr;            // Reference, References (adds one)
  void (*record)(void* field, size_t i, Fields& inner) = nullptr;  // Record, Records: lists number i, made if new
  size_t (*count)(const void* field) = nullptr;                    // Records
  void (*copy)(void* to, const void* from, const Clones&) = nullptr;
  bool (*isEmpty)(const void* field) = nullptr;  // Reference, References
};
template <class T>
const FieldType& fieldType();

class Fields {
public:
  struct Field {
    std::string_view name;
    const FieldType* type;
    void* at;
    bool self = false;  // refers to the record's own object
  };
  struct Operation {
    std::string_view name;
    void (*call)(void* on, std::string_view argument);
    void* on;
  };
  std::vector<Field> fields;
  std::vector<Operation> operations;

  template <auto... Members, class C>
  void add(C* owner) {
    (one<Members>(owner), ...);
  }
  // The reference of a record to the object that it stands for.
  template <auto Member, class C>
  void self(C* record) {
    one<Member>(record);
    fields.back().self = true;
  }
  template <class T>
  void named(std::string_view name, T& field) {
    put(name, fieldType<T>(), &field);
  }

private:
  // Plain functions, so that a class compiles one call a field and nothing else.
  void put(std::string_view name, const FieldType& type, void* at);
  void put(std::string_view name, void (*call)(void*, std::string_view), void* on);

  template <auto Member, class C>
  void one(C* owner) {
    if constexpr (std::is_member_object_pointer_v<decltype(Member)>)
      put(valueName<Member>(), fieldType<std::remove_reference_t<decltype(owner->*Member)>>(), &(owner->*Member));
    else
      put(
          valueName<Member>(), [](void* on, std::string_view text) { call(static_cast<C*>(on), Member, text); }, owner);
  }
  template <class C, class B, class R>
  static void call(C* owner, R (B::*operation)(), std::string_view) {
    (owner->*operation)();
  }
  template <class C, class B, class R, class A>
  static void call(C* owner, R (B::*operation)(A), std::string_view text) {
    std::remove_cvref_t<A> argument{};
    read(text, argument);
    (owner->*operation)(argument);
  }
};

// Calls an operation by name on the first component of the object that has it; false when none does.
bool callOperation(Object& object, std::string_view operation, std::string_view argument = {});

// Sets a field by name on the first component of the object that has it; false when none does or the text does not fit.
bool setField(Object& object, std::string_view field, std::string_view text);

// Makes a class known to files: one line in its .cpp, `static engine::Known<PageShop> known{"PageShop"};`
void makeKnown(ComponentClass& kind, const char* name);
template <class T>
struct Known {
  explicit Known(const char* name) { makeKnown(classOf<T>(), name); }
};

// --- the types of fields ---

template <class T>
concept IsRecord = requires(T& record, Fields& f) { record.fields(f); };

template <class T>
struct Describe {
  static FieldType make() {
    FieldType type;
    if constexpr (IsRecord<T>) {
      type.kind = FieldType::Record;
      type.record = [](void* field, size_t, Fields& inner) { static_cast<T*>(field)->fields(inner); };
    } else {
      type.parse = [](void* field, std::string_view text) { return read(text, *static_cast<T*>(field)); };
      type.copy = [](void* to, const void* from, const Clones&) {
        *static_cast<T*>(to) = *static_cast<const T*>(from);
      };
    }
    return type;
  }
};

template <class T>
T* partOf(Object& object) {
  if constexpr (std::is_same_v<T, Object>)
    return &object;
  else
    return object.get<T>();
}
template <class T>
T* cloneOf(T* original, const Clones& clones) {
  auto at = original ? clones.find(original) : clones.end();
  return at == clones.end() ? original : dynamic_cast<T*>(at->second);
}

template <class T>
struct Describe<Ref<T>> {
  static FieldType make() {
    FieldType type;
    type.kind = FieldType::Reference;
    type.point = [](void* field, Object& target) {
      T* part = partOf<T>(target);
      *static_cast<Ref<T>*>(field) = part;
      return part != nullptr;
    };
    type.isEmpty = [](const void* field) { return !*static_cast<const Ref<T>*>(field); };
    type.copy = [](void* to, const void* from, const Clones& clones) {
      *static_cast<Ref<T>*>(to) = cloneOf(static_cast<const Ref<T>*>(from)->get(), clones);
    };
    return type;
  }
};
template <class T>
struct Describe<Maybe<T>> {
  static FieldType make() {
    FieldType type = Describe<Ref<T>>::make();
    type.optional = true;
    return type;
  }
};
template <class T>
struct Describe<std::vector<Ref<T>>> {
  using List = std::vector<Ref<T>>;
  static FieldType make() {
    FieldType type;
    type.kind = FieldType::References;
    type.point = [](void* field, Object& target) {
      T* part = partOf<T>(target);
      static_cast<List*>(field)->push_back(part);
      return part != nullptr;
    };
    type.isEmpty = [](const void* field) { return static_cast<const List*>(field)->empty(); };
    type.copy = [](void* to, const void* from, const Clones& clones) {
      auto& list = *static_cast<List*>(to);
      list.clear();
      for (auto& one : *static_cast<const List*>(from)) list.push_back(cloneOf(one.get(), clones));
    };
    return type;
  }
};
template <IsRecord T>
struct Describe<std::vector<T>> {
  using List = std::vector<T>;
  static FieldType make() {
    FieldType type;
    type.kind = FieldType::Records;
    type.record = [](void* field, size_t i, Fields& inner) {
      auto& list = *static_cast<List*>(field);
      if (list.size() <= i) list.resize(i + 1);
      list[i].fields(inner);
    };
    type.count = [](const void* field) { return static_cast<const List*>(field)->size(); };
    return type;
  }
};
template <>
struct Describe<Event> {
  static FieldType make();
};

// What a reference leads to, else the type itself.
template <class T>
struct Part {
  using Type = T;
};
template <class T>
struct Part<Ref<T>> : Part<T> {};
template <class T>
struct Part<Maybe<T>> : Part<T> {};
template <class T>
struct Part<std::vector<T>> : Part<T> {};

template <class T>
const FieldType& fieldType() {
  constexpr bool known = requires { sizeof(typename Part<T>::Type); };
  static_assert(known, "include the header of this part");
  if constexpr (known) {  // else hundreds of errors would follow this one
    static const FieldType type = Describe<T>::make();
    return type;
  }
}

// The commonest ones are compiled once, in Fields.cpp.
extern template const FieldType& fieldType<int>();
extern template const FieldType& fieldType<float>();
extern template const FieldType& fieldType<bool>();
extern template const FieldType& fieldType<std::string>();
extern template const FieldType& fieldType<Ref<Object>>();
extern template const FieldType& fieldType<Maybe<Object>>();
extern template const FieldType& fieldType<std::vector<Ref<Object>>>();

}  // namespace engine
