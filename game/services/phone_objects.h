#pragma once
#include <memory>
#include <string>
#include <variant>
#include <vector>

/// An object of the phone's own libraries; its operations are called by name.
class Phone_Object
{
public:
    using Argument = std::variant<bool, std::string, std::shared_ptr<Phone_Object>>;
    using Arguments = std::vector<Argument>;
    virtual ~Phone_Object() = default;

    virtual void Call(const std::string& operation, const Arguments& arguments = {}) = 0;
    virtual bool Ask(const std::string& operation) = 0;
    virtual std::string Ask_Text(const std::string& operation, const Arguments& arguments) = 0;
};

/// Reaches the classes of the phone's libraries. All three throw when there is no such thing.
class Phone_Objects
{
public:
    virtual ~Phone_Objects() = default;

    virtual std::shared_ptr<Phone_Object> Create(const std::string& type) = 0;
    virtual std::shared_ptr<Phone_Object> Get_Static(const std::string& type, const std::string& field) = 0;
    virtual std::shared_ptr<Phone_Object> Get_Activity() = 0; ///< what shows the game on the screen
};

/// How those objects answer: an operation of what stays when scenes change, on the active node of that name.
void Call_Node(const std::string& node, const std::string& operation, const std::string& text = "");
