#include "engine/ui/Image.hpp"

#include "engine/Fields.hpp"

namespace engine {

std::vector<std::string_view> names(Image::Fill) { return {"right", "left", "up", "down", "clockwise"}; }

void Image::fields(Fields& f) {
  Graphic::fields(f);
  f.add<&Image::amount, &Image::fill, &Image::grey, &Image::mirror, &Image::tiled, &Image::keepAspect>(this);
}
void Image::draw(Painter&, const Look&) const {}
float Image::need(Axis) const { return -1; }
static Known<Image> image{"Image"};

}  // namespace engine
