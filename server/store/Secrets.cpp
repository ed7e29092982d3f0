/*
 * Makes random texts, digests and password hashes with libsodium. Each public function wakes the
 * library itself, so callers need to keep no order.
 */
#include "server/store/Secrets.h"

#include <sodium.h>

#include <stdexcept>

namespace server {
namespace {
void wakeSodium() {
	// A repeated call gives 1 and does nothing more, so only a negative result is a failure.
	if (sodium_init() < 0) throw std::runtime_error("libsodium can't start");
}
} // namespace

std::string randomText(int length) {
	constexpr std::string_view signs = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";
	wakeSodium();
	std::string text(length, ' ');
	// One of 32 signs, each equally likely: a text of 12 has 60 random bits.
	for (char& sign : text) sign = signs[randombytes_uniform(signs.size())];
	return text;
}

// Uses no key or salt, so the same secret always gives the same digest and rows can be found by
// it.
std::string digestOf(std::string_view secret) {
	wakeSodium();
	unsigned char digest[crypto_generichash_BYTES];
	crypto_generichash(digest, sizeof digest, reinterpret_cast<const unsigned char*>(secret.data()), secret.size(),
	                   nullptr, 0);
	char text[2 * sizeof digest + 1];
	return sodium_bin2hex(text, sizeof text, digest, sizeof digest);
}

std::string hashPassword(std::string_view password, Effort effort) {
	const bool isCostly = effort == Effort::ForPeople;
	wakeSodium();
	char hash[crypto_pwhash_STRBYTES];
	if (crypto_pwhash_str_alg(hash, password.data(), password.size(),
	                          isCostly ? crypto_pwhash_OPSLIMIT_INTERACTIVE : crypto_pwhash_OPSLIMIT_MIN,
	                          isCostly ? crypto_pwhash_MEMLIMIT_INTERACTIVE : crypto_pwhash_MEMLIMIT_MIN,
	                          crypto_pwhash_ALG_ARGON2ID13) != 0) {
		throw std::runtime_error("there is no memory to hash a password");
	}
	return hash;
}

bool fitsHash(std::string_view password, const std::string& hash) {
	wakeSodium();
	// The costs are read from the hash, so this needs no Effort.
	return crypto_pwhash_str_verify(hash.c_str(), password.data(), password.size()) == 0;
}
} // namespace server
