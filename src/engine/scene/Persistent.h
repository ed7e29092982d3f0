#pragma once

#include "engine/assets/Assets.h"
#include "engine/assets/Template.h"
#include "engine/scene/World.h"

// A component that the game has one of and that lives on when scenes change. Asked for before any scene brought it,
// it is made from the template of its name, or on an object of its own. The one created last counts.
template<class T> class Persistent : public Component {
public:
	static T& instance() {
		if (!s_instance) make();
		return *s_instance;
	}

protected:
	void created() override {
		s_instance = static_cast<T*>(this);
		object()->keepOverScenes();
	}

private:
	static void make() {
		const std::string name(typeName<T>());
		if (Assets::has<Template>(name)) {
			copy(Assets::find<Template>(name)->object(), World::persistent());
		} else {
			Object::make(name, World::persistent())->template add<T>();
		}
	}

	static inline Ref<T> s_instance;
};
