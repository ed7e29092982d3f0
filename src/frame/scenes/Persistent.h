#pragma once

#include "engine/scene/Object.h"

// A component that the game has one of and that lives on when scenes change. The first scene may bring it along;
// asked for without that, it is made on an object of its own. The one created last counts.
template<class T> class Persistent : public Component {
public:
	static T& instance() {
		if (!s_instance) {
			const Ref<Object> object = Object::make(std::string(typeName<T>()));
			object->keepOverScenes();
			object->add<T>();
		}
		return *s_instance;
	}

protected:
	void created() override {
		s_instance = static_cast<T*>(this);
		object()->keepOverScenes();
	}

private:
	static inline Ref<T> s_instance;
};
