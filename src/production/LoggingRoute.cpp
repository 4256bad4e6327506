/*
 * Makes the route known by name and lists its path fields.
 */
#include "production/LoggingRoute.hpp"

#include "engine/Fields.hpp"

static engine::Known<LoggingRoute> known{"LoggingRoute"};

void LoggingRoute::fields(engine::Fields& f) { f.add<&LoggingRoute::WorkPaths, &LoggingRoute::SleepStartPath>(this); }
