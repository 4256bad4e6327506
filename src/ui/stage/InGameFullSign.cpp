/*
 * Makes the sign known by name; all its behaviour is inherited.
 */
#include "ui/stage/InGameFullSign.hpp"

static engine::Known<InGameFullSign> known{"InGameFullSign"};
