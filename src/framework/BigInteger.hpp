// Whole numbers without an upper limit: money, prices, incomes. Division truncates toward zero, also for negative
// numbers; dividing by zero is a mistake of the caller and ends the program with a message.
#pragma once
#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>

#include <gmp.h>

class BigInteger {
public:
  BigInteger() { mpz_init(value_); }
  BigInteger(std::integral auto value) {
    if constexpr (std::is_signed_v<decltype(value)>)
      mpz_init_set_si(value_, value);
    else
      mpz_init_set_ui(value_, value);
  }
  BigInteger(const BigInteger& other) { mpz_init_set(value_, other.value_); }
  BigInteger(BigInteger&& other) noexcept : BigInteger() { mpz_swap(value_, other.value_); }
  BigInteger& operator=(BigInteger other) noexcept {
    mpz_swap(value_, other.value_);
    return *this;
  }
  ~BigInteger() { mpz_clear(value_); }

  static BigInteger truncated(double value);                         // toward zero; not a number gives 0
  static std::optional<BigInteger> parse(std::string_view decimal);  // an optional sign and digits, nothing else
  static BigInteger fromBytes(std::span<const uint8_t> bytes);       // little-endian two's complement; none is 0

  std::string text() const;
  double toDouble() const { return mpz_get_d(value_); }
  int toInt() const;  // the nearest int when it does not fit
  int sign() const { return mpz_sgn(value_); }

  BigInteger& operator+=(const BigInteger& o) { return mpz_add(value_, value_, o.value_), *this; }
  BigInteger& operator-=(const BigInteger& o) { return mpz_sub(value_, value_, o.value_), *this; }
  BigInteger& operator*=(const BigInteger& o) { return mpz_mul(value_, value_, o.value_), *this; }
  BigInteger& operator/=(const BigInteger& o);
  BigInteger& operator%=(const BigInteger& o);
  friend BigInteger operator+(BigInteger a, const BigInteger& b) { return a += b; }
  friend BigInteger operator-(BigInteger a, const BigInteger& b) { return a -= b; }
  friend BigInteger operator*(BigInteger a, const BigInteger& b) { return a *= b; }
  friend BigInteger operator/(BigInteger a, const BigInteger& b) { return a /= b; }
  friend BigInteger operator%(BigInteger a, const BigInteger& b) { return a %= b; }
  BigInteger operator-() const { return BigInteger(0) - *this; }

  friend bool operator==(const BigInteger& a, const BigInteger& b) { return mpz_cmp(a.value_, b.value_) == 0; }
  friend std::strong_ordering operator<=>(const BigInteger& a, const BigInteger& b) {
    return mpz_cmp(a.value_, b.value_) <=> 0;
  }

private:
  mpz_t value_;
};

// How files write one.
inline bool read(std::string_view text, BigInteger& value) {
  auto number = BigInteger::parse(text);
  if (number) value = *number;
  return number.has_value();
}
