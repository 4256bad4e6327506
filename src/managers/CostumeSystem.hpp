// What the cats wear.
#pragma once

class CostumeSystem {};
