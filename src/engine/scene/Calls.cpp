/*
 * Turns authored text into calls and makes them. Names are resolved while reading, so a wrong one
 * is refused then and not when the event comes; the call operator merely walks the resolved list.
 * The text is kept beside what it led to, for writing and for the log.
 */
#include "engine/scene/Calls.h"

#include "engine/base/Log.h"

namespace {
// Truth values and numbers are told by how they are written; all else is text.
Argument parsedArgument(std::string_view text) {
	if (text == "true" || text == "false") return text == "true";
	double number;
	const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
	// The number must fill the whole text: "12" is a number, "12px" stays text.
	if (error == std::errc() && end == text.data() + text.size()) return number;
	return std::string(text);
}

Referent* find(JsonReader& reader, std::string_view text, std::string_view wantedClass) {
	// Relies on refuse not returning, as the resolver is used right after.
	if (!reader.resolver()) reader.refuse(joined("Nothing is known here by the name \"", text, "\""));
	try {
		return reader.resolver()->find(text, wantedClass);
	} catch (const std::runtime_error& problem) {
		reader.refuse(problem.what());
	}
}
} // namespace

void Calls::operator()(const Argument& argument) const {
	const std::vector<Call> calls = m_calls; // a call may change the list
	for (const Call& call : calls) {
		Referent* target = call.target.get();
		if (!target) continue;
		// Decided for one call at a time, so a list may mix fixed arguments with the one given by
		// the event.
		const bool isComplete = !std::holds_alternative<std::monostate>(call.argument);
		try {
			call.operation->call(call.targetClass->self(target), isComplete ? call.argument : argument);
		} catch (const std::exception& error) {
			Log::error(call.text, " failed on ", target->described(), ": ", error.what());
		}
	}
}

Calls::Call Calls::resolved(JsonReader& reader) {
	Call call{.text = reader.text()};
	const std::string_view text = call.text;
	const auto bracket = text.find('(');
	// The argument is cut off first, so its dots and slashes don't count.
	// "Menu/Title/Label.setText(a.b)" gives the path "Menu/Title", the class "Label" and the
	// operation "setText".
	const auto name = text.substr(0, bracket);
	const auto dot = name.rfind('.');
	if (dot == name.npos) reader.refuse(joined("\"", text, "\" names no operation, as \"Class.Operation\" does"));
	const auto slash = name.rfind('/', dot);
	const auto classStart = slash == name.npos ? 0 : slash + 1;
	const auto className = name.substr(classStart, dot - classStart), operation = name.substr(dot + 1);

	call.targetClass = ClassInfo::find(className);
	if (!call.targetClass || !call.targetClass->self) reader.refuse(joined("There is no component ", className));
	call.operation = call.targetClass->operation(operation);
	if (!call.operation) reader.refuse(joined(className, " has no operation ", operation));
	// Without a path, the class name itself is what the resolver looks for.
	call.target = find(reader, slash == name.npos ? className : name.substr(0, slash), className);

	if (bracket == text.npos) return call;
	if (!text.ends_with(')')) reader.refuse(joined("\"", text, "\" lacks its closing bracket"));
	const auto argument = text.substr(bracket + 1, text.size() - bracket - 2);
	if (call.operation->refersTo.empty()) {
		// Empty brackets count as no argument, so the event's own is passed.
		if (!argument.empty()) call.argument = parsedArgument(argument);
	} else {
		// Here the text names an object, which is looked up now, even if the brackets are empty.
		call.argument = Ref<Referent>(find(reader, argument, call.operation->refersTo));
	}
	return call;
}

void JsonForm<Calls>::write(JsonWriter& writer, const Calls& calls) {
	writer.beginArray();
	// The text as authored, so that reading it again resolves it anew.
	for (const auto& call : calls.m_calls) writer.value(call.text);
	writer.endArray();
}

void JsonForm<Calls>::read(JsonReader& reader, Calls& calls) {
	calls.m_calls.clear();
	if (reader.null()) return;
	if (reader.next() == JsonReader::Kind::Text) {
		calls.m_calls.push_back(Calls::resolved(reader));
	} else {
		reader.array([&] { reader.value([&] { calls.m_calls.push_back(Calls::resolved(reader)); }); });
	}
}

void JsonForm<Calls>::copy(const Calls& from, Calls& to, const Copying& copying) {
	to = from;
	const auto lead = [&](Ref<Referent>& ref) {
		// References to things that were copied along lead to their copies; the others keep their
		// target.
		if (Referent* copy = copying.copyOf(ref.get())) ref = copy;
	};
	for (auto& call : to.m_calls) {
		lead(call.target);
		if (auto* reference = std::get_if<Ref<Referent>>(&call.argument)) lead(*reference);
	}
}
