#pragma once

#include "engine/data/Fields.h"

#include <stdexcept>

// A member of a record by the name under which it is saved, for what only the save editor may change and the record
// therefore has no operation for. Throws when the record saves no such member of that type.
template<class Value, class Record> Value& savedField(Record& record, std::string_view name) {
	for (const Field& field : classInfo<Record>().fields) {
		if (field.name == name && field.type == &valueType<Value>())
			return *reinterpret_cast<Value*>(reinterpret_cast<char*>(&record) + field.offset);
	}
	throw std::logic_error(joined(typeName<Record>(), " saves no such ", name));
}
