#pragma once
#include <functional>
#include <string>
#include <utility>
#include <vector>

/// Fields of a form by name, in order.
using Form_Fields = std::vector<std::pair<std::string, std::string>>;

/// As it goes over the wire: "name=Ann+B&hat=3".
std::string Encode_Form(const Form_Fields& fields);

/// Hands a filled form to whoever collects them; `then` hears a moment later whether they have it. This build has no
/// network: the address is a file of the data folder, which gets a line more, and all web addresses fail.
void Send_Web_Form(const std::string& address, const Form_Fields& fields, std::function<void(bool success)> then);
