// The names of the widgets, for headers that only refer to them.
#pragma once

namespace engine {

class Animator;
class Button;
class Canvas;
class Image;
class ScrollView;
class Slider;
class Text;
class Toggle;

}  // namespace engine
