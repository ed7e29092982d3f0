#pragma once

#include <algorithm>
#include <cmath>

struct Vec2 {
	float x = 0, y = 0;

	friend bool operator==(const Vec2&, const Vec2&) = default;
	friend Vec2 operator+(Vec2 a, Vec2 b) { return {a.x + b.x, a.y + b.y}; }
	friend Vec2 operator-(Vec2 a, Vec2 b) { return {a.x - b.x, a.y - b.y}; }
	friend Vec2 operator*(Vec2 a, Vec2 b) { return {a.x * b.x, a.y * b.y}; }
	friend Vec2 operator*(Vec2 a, float f) { return {a.x * f, a.y * f}; }
	friend Vec2 operator*(float f, Vec2 a) { return a * f; }
	friend Vec2 operator/(Vec2 a, float f) { return {a.x / f, a.y / f}; }
	Vec2& operator+=(Vec2 b) { return *this = *this + b; }
	Vec2& operator-=(Vec2 b) { return *this = *this - b; }
	Vec2 operator-() const { return {-x, -y}; }
	float length() const { return std::hypot(x, y); }
};

struct Vec3 {
	float x = 0, y = 0, z = 0;

	Vec3() = default;
	Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
	Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

	friend bool operator==(const Vec3&, const Vec3&) = default;
	friend Vec3 operator+(Vec3 a, Vec3 b) { return {a.x + b.x, a.y + b.y, a.z + b.z}; }
	friend Vec3 operator-(Vec3 a, Vec3 b) { return {a.x - b.x, a.y - b.y, a.z - b.z}; }
	friend Vec3 operator*(Vec3 a, float f) { return {a.x * f, a.y * f, a.z * f}; }
	friend Vec3 operator*(float f, Vec3 a) { return a * f; }
	Vec3& operator+=(Vec3 b) { return *this = *this + b; }
	Vec3 operator-() const { return {-x, -y, -z}; }
	Vec2 xy() const { return {x, y}; }
	float length() const { return std::hypot(x, y, z); }
};

// A rectangle by its lower left corner and its size; y grows upward, as everywhere in the game.
struct Rect {
	float x = 0, y = 0, width = 0, height = 0;

	friend bool operator==(const Rect&, const Rect&) = default;
	static Rect around(Vec2 centre, Vec2 size) {
		return {centre.x - size.x / 2, centre.y - size.y / 2, size.x, size.y};
	}
	float right() const { return x + width; }
	float top() const { return y + height; }
	Vec2 corner() const { return {x, y}; }
	Vec2 size() const { return {width, height}; }
	Vec2 centre() const { return {x + width / 2, y + height / 2}; }
	bool contains(Vec2 p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
};

// Room along the edges of a rectangle.
struct Insets {
	float left = 0, bottom = 0, right = 0, top = 0;

	friend bool operator==(const Insets&, const Insets&) = default;
	Vec2 size() const { return {left + right, bottom + top}; }
};

// A placement in the plane: point (x, y) goes to (a x + c y + tx, b x + d y + ty).
struct Affine {
	float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

	Vec2 apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
	Vec2 turn(Vec2 p) const { return {a * p.x + c * p.y, b * p.x + d * p.y}; }

	// First the inner placement, then the outer one.
	friend Affine operator*(const Affine& outer, const Affine& inner) {
		const Vec2 x = outer.turn({inner.a, inner.b}), y = outer.turn({inner.c, inner.d});
		const Vec2 t = outer.apply({inner.tx, inner.ty});
		return {x.x, x.y, y.x, y.y, t.x, t.y};
	}

	// Everything goes to one line, or to one point.
	bool isFlat() const { return a * d == b * c; }
	// A flat placement has no inverse; everything then maps to its origin.
	Affine inverse() const {
		if (isFlat()) return {0, 0, 0, 0, 0, 0};
		const float area = a * d - b * c;
		const Affine back{d / area, -b / area, -c / area, a / area, 0, 0};
		const Vec2 t = back.turn({-tx, -ty});
		return {back.a, back.b, back.c, back.d, t.x, t.y};
	}
};

using std::lerp;
inline Vec2 lerp(Vec2 from, Vec2 to, float t) { return from + (to - from) * t; }
inline Vec3 lerp(Vec3 from, Vec3 to, float t) { return from + (to - from) * t; }
inline float clamp01(float t) { return std::clamp(t, 0.0f, 1.0f); }
