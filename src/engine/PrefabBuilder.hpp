// Turns the lines of one prefab file into objects. Works in three steps: make all objects and set their values, bind
// the references of their components, wire the events. Complaints are collected, so that one run shows all of them.
#pragma once
#include "engine/Fields.hpp"
#include "engine/PrefabFile.hpp"

#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace engine {

class PrefabBuilder {
public:
  explicit PrefabBuilder(std::string file) : file_(std::move(file)) {}
  // Builds the file's object under the holder. Throws FileError.
  void build(const std::vector<Node>& nodes, Object& holder);

private:
  // A reference or event that can only be bound once everything exists. Found again by name then, since lists of
  // records grow and move while the file is read.
  struct LateKey {
    Component* component;
    std::string_view records;  // the list that the field belongs to, if any
    size_t record;
    Node::Key key;
  };
  struct UnknownKey {
    Object* object;
    Node::Key key;
    std::string complaint;
  };

  // Building (PrefabBuilder.cpp)
  Object* make(const Node& node, Object& parent);
  Object* makeBare(const Node& node, const std::string& name, Object& parent);
  Component* addComponent(Object& object, std::string_view kind, int line);
  void addChildren(const Node& node, Object& object);
  bool addRecord(const Node& node, Object& object);
  void setKeys(const Node& node, Object& object);
  void setKey(Object& object, const Node::Key& key);
  bool setPlacement(Object& object, const Node::Key& key);
  void setField(const Fields::Field& field, LateKey key);
  std::vector<std::string> knownKinds() const;
  void complain(int line, std::string what);

  // Binding (PrefabBinding.cpp)
  void bindAll();
  void bindAdditions(Object& kit);
  void bind(Fields& fields, Object& top, int line, const std::string& who);
  void bindRecords(Fields& fields, Object& top, int line, const std::string& who);
  void bindReference(const Fields::Field& field, Object& top, int line, const std::string& who);
  void bindLate(const LateKey& late);
  void bindWritten(const Fields::Field& field, const Node::Key& key, Object& from);
  void bindEvent(Event& event, const Node::Key& key, Object& from);
  void setRecordKeys(Object& object, Fields& record);
  std::vector<Object*> namedBelow(Object& top, std::string_view name) const;
  Object* seek(Object& from, std::string_view path) const;
  int lineOf(Object* object, int otherwise) const;

  std::string file_;
  std::vector<std::string> complaints_;
  std::map<std::string, const Node*, std::less<>> templates_;
  std::vector<std::pair<Object*, int>> written_;        // objects that have a line in this file
  std::vector<std::pair<Component*, int>> components_;  // added by this file, so their references are bound here
  std::vector<Object*> kits_;                           // made from other files; parts may be added to them here
  std::vector<LateKey> late_;
  std::vector<UnknownKey> unknown_;  // perhaps a record knows them
  std::set<const void*> bound_;      // fields whose reference the file has written out
  std::set<Object*> closed_;         // records: names inside them do not count outside
};

}  // namespace engine
