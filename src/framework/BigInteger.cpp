/*
 * Conversions and checked division for a number held in a GMP mpz_t. The factories start from a
 * value of 0 and fill it in place, and both divisions pass through one zero check before GMP sees
 * the divisor.
 */
#include "framework/BigInteger.hpp"

#include <algorithm>
#include <climits>
#include <cmath>
#include <cstdio>
#include <cstdlib>

BigInteger BigInteger::truncated(double value) {
  BigInteger result;
  // GMP cannot convert infinity or NaN, so both leave the result at 0.
  if (std::isfinite(value)) mpz_set_d(result.value_, value);
  return result;
}

std::optional<BigInteger> BigInteger::parse(std::string_view decimal) {
  // GMP gets no leading plus. "+-5" becomes "-5" here while first stays 0, so its minus fails the
  // digit test.
  std::string digits(decimal.starts_with('+') ? decimal.substr(1) : decimal);
  size_t first = decimal.starts_with('-') ? 1 : 0;
  if (digits.size() == first ||
      !std::all_of(digits.begin() + std::ptrdiff_t(first), digits.end(), [](char c) { return c >= '0' && c <= '9'; }))
    return {};
  BigInteger result;
  mpz_set_str(result.value_, digits.c_str(), 10);
  return result;
}

BigInteger BigInteger::fromBytes(std::span<const uint8_t> bytes) {
  BigInteger result;
  if (bytes.empty()) return result;
  mpz_import(result.value_, bytes.size(), -1, 1, -1, 0, bytes.data());
  // A set top bit means negative: the single byte 0xFF imports as 255, and 255 - 256 gives -1.
  if (bytes.back() & 0x80) {
    BigInteger wrap(1);
    mpz_mul_2exp(wrap.value_, wrap.value_, bytes.size() * 8);
    result -= wrap;
  }
  return result;
}

std::string BigInteger::text() const {
  // Two extra characters hold a minus and the terminator. The size can also be one digit too
  // large, hence the cut at the first NUL.
  std::string digits(mpz_sizeinbase(value_, 10) + 2, '\0');
  mpz_get_str(digits.data(), 10, value_);
  digits.resize(digits.find('\0'));
  return digits;
}

int BigInteger::toInt() const {
  if (mpz_fits_sint_p(value_)) return int(mpz_get_si(value_));
  return sign() < 0 ? INT_MIN : INT_MAX;
}

static void refuseZero(const BigInteger& divisor) {
  if (divisor.sign()) return;
  std::fputs("A big number was divided by zero.\n", stderr);
  std::abort();
}
BigInteger& BigInteger::operator/=(const BigInteger& o) {
  refuseZero(o);
  return mpz_tdiv_q(value_, value_, o.value_), *this;
}
BigInteger& BigInteger::operator%=(const BigInteger& o) {
  refuseZero(o);
  return mpz_tdiv_r(value_, value_, o.value_), *this;
}
