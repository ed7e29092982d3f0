#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <stdexcept>
#include <string>
#include <type_traits>

// Raised when an empty handle is used. The engine catches it where it called into the game; its text names the
// function that used the handle.
struct EmptyHandle : std::runtime_error {
	[[noreturn]] static void raise();

private:
	using std::runtime_error::runtime_error;
};

// Anything that handles can point to. Once it is retired, every handle to it reads as empty, though its
// memory may live a little longer.
class Referent {
public:
	Referent();
	Referent(const Referent&) : Referent() {}
	Referent& operator=(const Referent&) { return *this; }
	virtual ~Referent();
	// What log lines call it.
	virtual std::string described() const { return "something"; }

protected:
	void retire();

private:
	template<class> friend class Ref;
	struct Place {
		std::uint32_t slot = 0;
		std::uint32_t generation = 0;
		friend bool operator==(Place, Place) = default;
	};
	static Referent* at(Place place);
	static Place placeOf(const Referent* target) { return target ? target->m_place : Place{}; }

	Place m_place;
};

// A handle to something that may be destroyed: an object, a component, an asset. Copying it costs nothing; it
// owns nothing; it reads as empty once its target is gone.
template<class T> class Ref {
public:
	Ref() = default;
	Ref(std::nullptr_t) {}
	Ref(T* target) : m_place(Referent::placeOf(target)) {}
	Ref(T& target) : Ref(&target) {}
	template<class Derived>
	requires(!std::same_as<Derived, T> && std::convertible_to<Derived*, T*>) Ref(const Ref<Derived>& other)
	    : m_place(other.m_place) {}

	explicit operator bool() const { return Referent::at(m_place) != nullptr; }
	// The target, or null.
	T* get() const { return static_cast<T*>(Referent::at(m_place)); }
	[[gnu::always_inline]] T& operator*() const { return *operator->(); }
	[[gnu::always_inline]] T* operator->() const {
		if (T* target = get()) return target;
		EmptyHandle::raise();
	}

	// Two empty handles are equal, whatever they once pointed to.
	friend bool operator==(const Ref& a, const Ref& b) { return a.m_place == b.m_place || (!a && !b); }

	// The target whatever its class, also where that is only declared. Whoever makes a handle of it answers for the
	// class.
	Referent* referent() const { return Referent::at(m_place); }
	static Ref to(Referent* target) {
		Ref ref;
		ref.m_place = Referent::placeOf(target);
		return ref;
	}

	// The target as another class, or empty when it is not one.
	template<class Other> Ref<Other> as() const { return Ref<Other>(dynamic_cast<Other*>(Referent::at(m_place))); }

private:
	template<class> friend class Ref;
	friend struct std::hash<Ref<T>>;
	Referent::Place m_place;
};

template<class T> struct std::hash<Ref<T>> {
	std::size_t operator()(const Ref<T>& ref) const {
		return std::size_t{ref.m_place.generation} << 32 | ref.m_place.slot;
	}
};
