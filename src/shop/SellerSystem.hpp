// The seller who visits the sawmill.
#pragma once

class SellerSystem {};
