#pragma once
#include "engine/content/drawing.h"
#include "engine/content/mark.h"
#include "engine/scene/node.h"

#include <functional>

class Json;

/// How content fills the fields of a class. The class declares them once:
///
///     CONTENT_FIELDS(Base_Click, m_Flare_FX, m_Seconds)
///
/// and the content says { "m_Seconds": 0.5 }. A field that content doesn't name keeps its default.

/// A name or value of the content that can't be used.
struct Content_Error : std::runtime_error
{
    using std::runtime_error::runtime_error;
};

/// Finds what a name in a field means: a group or mark of the drawing, else an object of the room, else a shared effect.
class Name_Resolver
{
public:
    virtual ~Name_Resolver() = default;
    virtual Node* Find_Node(std::string_view name) = 0;
    virtual std::optional<Mark> Find_Mark(std::string_view name) = 0;
    virtual const Picture* Find_Picture(std::string_view name) = 0;
};

/// An event that content wires: "lid.Play_Anim_Open 1" calls that operation of a component of the node "lid".
struct Content_Call
{
    Ref<Node> node;
    std::string operation, argument;

    void operator()() const;
};
using Content_Event = std::vector<Content_Call>;
inline void Call_All(const Content_Event& event)
{
    for (auto& call : Content_Event(event)) Guarded("content event", call);
}

/// What json's own templates do stands in the source file: hundreds of classes are read, and each would compile them again.
class Field_Reader
{
public:
    Field_Reader(const Json& values, Name_Resolver& names) : m_Values(values), m_Names(names) {}

    template <class... Fields> void Read(std::string_view names, Fields&... fields) { (Read_One(Next_Name(names), fields), ...); }
    /// Names in the content that no Read asked for.
    std::vector<std::string> Unknown() const;
    /// Names that a Read asked for.
    const std::vector<std::string>& Known() const { return m_Known; }

private:
    template <class Field> void Read_One(std::string_view name, Field& field)
    {
        const Json* value = Find_Value(name);
        if (!value) return;
        try {
            Convert(*value, field);
        } catch (const std::exception& failure) {
            Fail(name, failure.what());
        }
    }
    const Json* Find_Value(std::string_view name);
    [[noreturn]] static void Fail(std::string_view what, std::string_view why);
    static std::string_view Next_Name(std::string_view& names);

    void Convert(const Json& value, bool& field);
    void Convert(const Json& value, int& field);
    void Convert(const Json& value, float& field);
    void Convert(const Json& value, std::string& field);
    void Convert(const Json& value, Json& field);
    void Convert(const Json& value, Vec2& field);
    void Convert(const Json& value, Color& field); ///< "#RRGGBB" or "#RRGGBBAA"
    void Convert(const Json& value, Ref<Node>& field);
    void Convert(const Json& value, Mark& field);
    void Convert(const Json& value, const Picture*& field);
    void Convert(const Json& value, Content_Call& field);

    template <class T>
        requires std::is_base_of_v<Component, T>
    void Convert(const Json& value, Ref<T>& field)
    {
        Node& node = Need_Node(value);
        T* component = node.Get_In_Children<T>(); // things have theirs one below the node that has their name
        if (!component) Fail(Text_Of(value), "it has no component of that kind");
        field = component;
    }
    template <class T>
        requires std::is_enum_v<T>
    void Convert(const Json& value, T& field)
    {
        if (int number; Is_Number(value, number)) field = T(number);
        else if (!Enum_From_Text(Text_Of(value), field)) Fail("no such value", Text_Of(value));
    }
    template <class T> void Convert(const Json& value, std::optional<T>& field) { Convert(value, field.emplace()); }
    /// A list, or a single value standing for a list of one.
    template <class T> void Convert(const Json& value, std::vector<T>& field)
    {
        field.clear();
        for (const Json* item : Items_Of(value)) Convert(*item, field.emplace_back());
    }

    static const std::string& Text_Of(const Json& value);
    static bool Is_Number(const Json& value, int& number);
    static std::vector<const Json*> Items_Of(const Json& value);
    Node& Need_Node(const Json& name);

    const Json& m_Values;
    Name_Resolver& m_Names;
    std::vector<std::string> m_Known;
};

#define CONTENT_FIELDS(Base, ...)                                                                                                          \
    void Read_Fields(Field_Reader& reader) override                                                                                        \
    {                                                                                                                                      \
        Base::Read_Fields(reader);                                                                                                         \
        __VA_OPT__(reader.Read(#__VA_ARGS__, __VA_ARGS__);)                                                                                \
    }

// ---- classes by name ----

using Component_Maker = Component& (*)(Node&);
bool Register_Component(const char* name, Component_Maker maker);
Component_Maker Find_Component_Maker(std::string_view name); ///< null when no class has that name

std::vector<std::string> Component_Names();

/// In the class's own source file, so that content can name it.
#define REGISTER_COMPONENT(Type)                                                                                                           \
    static const bool Type##_Is_Registered = Register_Component(#Type, [](Node& node) -> Component& { return node.Attach<Type>(); });

// ---- operations by name ----

template <class Class> void Call_With_Text(Class& self, void (Class::*call)(), const std::string&) { (self.*call)(); }
template <class Class> void Call_With_Text(Class& self, void (Class::*call)(int), const std::string& text)
{
    (self.*call)(int(std::strtol(text.c_str(), nullptr, 10)));
}
template <class Class> void Call_With_Text(Class& self, void (Class::*call)(bool), const std::string& text)
{
    (self.*call)(text == "true" || text == "1");
}
template <class Class> void Call_With_Text(Class& self, void (Class::*call)(const std::string&), const std::string& text)
{
    (self.*call)(text);
}

/// The operations that content may call in its events: CONTENT_OPERATIONS(Door_Click, Base_Click, Play_Anim_Open, Close)
#define CONTENT_OPERATIONS(Class, Base, ...)                                                                                               \
    bool Call_Operation(std::string_view name, const std::string& argument) override                                                       \
    {                                                                                                                                      \
        EACH(CONTENT_OPERATION, Class, __VA_ARGS__)                                                                                        \
        return Base::Call_Operation(name, argument);                                                                                       \
    }
#define CONTENT_OPERATION(Class, Operation)                                                                                                \
    if (name == #Operation) return Call_With_Text<Class>(*this, &Class::Operation, argument), true;

#define EACH(macro, fixed, ...) __VA_OPT__(EACH_EXPAND(EACH_STEP(macro, fixed, __VA_ARGS__)))
#define EACH_STEP(macro, fixed, first, ...) macro(fixed, first) __VA_OPT__(EACH_AGAIN EACH_PARENS(macro, fixed, __VA_ARGS__))
#define EACH_AGAIN() EACH_STEP
#define EACH_PARENS ()
#define EACH_EXPAND(...) EACH_EXPAND4(EACH_EXPAND4(EACH_EXPAND4(EACH_EXPAND4(__VA_ARGS__)))) // enough for 80
#define EACH_EXPAND4(...) EACH_EXPAND3(EACH_EXPAND3(EACH_EXPAND3(EACH_EXPAND3(__VA_ARGS__))))
#define EACH_EXPAND3(...) EACH_EXPAND2(EACH_EXPAND2(EACH_EXPAND2(EACH_EXPAND2(__VA_ARGS__))))
#define EACH_EXPAND2(...) __VA_ARGS__
