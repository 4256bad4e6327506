// The file of an animator, read once and shared by all animators that use it.
#pragma once
#include "engine/motion/Ease.hpp"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

struct AnimatorStates {
  // A number of an object that changes over the state's time.
  enum class Channel { x, y, scale, scalex, scaley, rotation, lean, alpha, active };  // as the files write them
  struct Point {
    float time, value;
  };
  struct Track {
    std::string path;
    Channel channel;
    Ease ease;
    std::vector<Point> points;
    float at(float time) const;
  };
  // A field that takes one text after the other.
  struct Steps {
    std::string path, field;
    std::vector<std::string> texts;
  };
  struct Call {
    float time;
    std::string operation, argument;
  };
  struct State {
    std::string name, next;
    float time = 0;
    bool loop = false;
    std::vector<Track> tracks;
    std::vector<Steps> steps;
    std::vector<Call> calls;
  };

  bool keep = false;
  std::vector<State> states;

  int find(std::string_view name) const;  // -1: none

  static const AnimatorStates& load(const std::string& name);  // throws FileError
  static AnimatorStates fromText(const std::string& file, std::string_view text);
};

}  // namespace engine
