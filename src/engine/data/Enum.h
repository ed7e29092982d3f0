#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

// The names of an enumeration's members, both ways.
class EnumNames {
public:
	// Reads the declaration's own text: "Common, Rare = 4, Epic".
	explicit EnumNames(std::string_view declaration);

	// The member's name; a value without a name gives its number.
	std::string text(int value) const;
	std::optional<int> value(std::string_view name, bool ignoreCase = false) const;
	bool has(std::int64_t value) const;
	// What to tell an author who wrote a name that is none of them.
	std::string refusal(std::string_view name) const;
	// In the order of declaration.
	const std::vector<std::pair<std::string, int>>& all() const { return m_all; }

private:
	std::vector<std::pair<std::string, int>> m_all;
};

// Declares an enumeration together with its names: ENUM(Rank, Common, Rare = 4, Epic). Inside a class, where the
// names are reached the same way, it is CLASS_ENUM.
#define ENUM(Name, ...) ENUM_AS(inline, Name, __VA_ARGS__)
#define CLASS_ENUM(Name, ...) ENUM_AS(friend, Name, __VA_ARGS__)
#define ENUM_AS(kind, Name, ...)                                                                                       \
	enum class Name : int { __VA_ARGS__ };                                                                             \
	kind const EnumNames& enumNames(Name) {                                                                            \
		static const EnumNames names(#__VA_ARGS__);                                                                    \
		return names;                                                                                                  \
	}

template<class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) {
	enumNames(value);
};

template<NamedEnum E> std::string enumText(E value) { return enumNames(value).text(static_cast<int>(value)); }

template<NamedEnum E> std::optional<E> enumValue(std::string_view name, bool ignoreCase = false) {
	const auto value = enumNames(E{}).value(name, ignoreCase);
	return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

template<NamedEnum E> void appendText(std::string& text, E value) { text += enumText(value); }
